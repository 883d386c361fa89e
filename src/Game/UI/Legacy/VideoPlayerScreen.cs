namespace Game.UI;

/// <summary>Shows a film that came with the game, and goes back.</summary>
public sealed class VideoPlayerScreen : AbstractScreen
{
    private string _url = "";

    /// <param name="url">Below the folder of the game's content.</param>
    public void SetData(string url) => _url = url;

    public override void Enable(int tabIndex, int dataId)
    {
        base.Enable(tabIndex, dataId);
        Run(Play());
    }

    public override void Disable()
    {
        base.Disable();
        StopTasks();
    }

    private IEnumerator<Wait> Play()
    {
        yield return Wait.Frame;
        if (!ShowFilm(_url))
            Logger.LogWarning($"The film '{_url}' can't be shown");
        StopPlaying();
    }

    [Pending("shows a film once the engine can")]
    private static bool ShowFilm(string url) => default;

    public void StopPlaying()
    {
        StopTasks();
        UIManager.Instance.ActivatePreviousScreen();
    }
}

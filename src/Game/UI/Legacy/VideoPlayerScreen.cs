namespace Game.UI;

/// <summary>Plays a video from the game's content, then returns to the previous screen.</summary>
public sealed class VideoPlayerScreen : AbstractScreen
{
    /// <summary>Seconds until the first frame of a video can be shown.</summary>
    private const float FirstFrameTime = 0.1f;

    [Authored]
    private VideoPlayer _player = null!;

    [Authored]
    private Picture _view = null!;

    [Authored]
    private Button _skipButton = null!;

    private string _url = "";

    /// <param name="url">Path relative to the content folder.</param>
    public void SetData(string url) => _url = url;

    public override void MandatoryInit()
    {
        base.MandatoryInit();
        _skipButton.Clicked.Add(StopPlaying);
    }

    public override void Enable(int tabIndex, int dataId)
    {
        base.Enable(tabIndex, dataId);
        _view.IsEnabled = false;
        Run(Play());
    }

    public override void Disable()
    {
        base.Disable();
        _view.IsEnabled = false;
        Clean();
    }

    public void StopPlaying()
    {
        Clean();
        UIManager.Instance.ActivatePreviousScreen();
    }

    private void Clean()
    {
        StopTasks();
        _player.Stop();
    }

    /// <summary>Returns null for a path outside the content folder.</summary>
    internal static string? Resolve(string url)
    {
        string path = Path.GetFullPath(url, Files.Content);
        return path.StartsWith(Files.Content + Path.DirectorySeparatorChar, StringComparison.Ordinal)
            ? path
            : null;
    }

    private IEnumerator<Wait> Play()
    {
        _player.Source = Resolve(_url) ?? "";
        _player.Prepare();
        // The previous screen is only known after this one has become current.
        yield return Wait.Frame;
        yield return Wait.Until(() => _player.IsPrepared || _player.Error != null);
        if (_player.IsPrepared)
        {
            _player.Play();
            yield return Wait.Seconds(FirstFrameTime);
            _view.Texture = _player.Output;
            _view.IsEnabled = true;
            yield return Wait.Until(() => !_player.IsPlaying);
        }
        else
            Logger.LogWarning($"Can't play video '{_url}': {_player.Error}");
        StopPlaying();
    }
}

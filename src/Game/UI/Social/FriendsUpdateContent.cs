/// <summary>Raises an event every few seconds while the friends screen is visible, to refresh its content.</summary>
public sealed class FriendsUpdateContent : Singleton<FriendsUpdateContent>
{
    [Authored]
    private float _updateTime = 3;

    private Canvas? _canvas;
    private float _updateButtonTime;

    public event Action? UpdateFriendsAction;

    protected override void OnEnabled()
    {
        _canvas = Object.GetAbove<Canvas>();
        _updateButtonTime = _updateTime;
    }

    protected override void OnFrame()
    {
        if (_canvas is not { IsEnabled: true } || (_updateButtonTime -= Clock.Delta) >= 0)
            return;
        _updateButtonTime = _updateTime;
        UpdateFriendsAction?.Invoke();
    }

    /// <summary>Refreshes immediately.</summary>
    public void UpdateNow() => UpdateFriendsAction?.Invoke();
}

namespace Game.UI2;

/// <summary>A notification badge on a button. It stays hidden until the menu tutorial is finished.</summary>
public class AlertAction : Component
{
    /// <summary>Updates the badge whenever the target screen opens.</summary>
    [Authored]
    private bool _updateOnScreenOpen = true;

    [Authored]
    private UIScreens _targetScreen = UIScreens.MainScreen;

    private bool _isWatching;

    protected override void OnEnabled()
    {
        if (_isWatching || !_updateOnScreenOpen || !UIManager.Instance.Exists())
            return;
        _isWatching = true;
        UIManager.Instance.OnScreenEnabled += OnScreenOpen;
    }

    protected override void OnDestroyed()
    {
        if (_isWatching && UIManager.Instance.Exists())
            UIManager.Instance.OnScreenEnabled -= OnScreenOpen;
    }

    private void OnScreenOpen(UIScreens screen)
    {
        if (screen == _targetScreen)
            UpdateNotification();
    }

    public virtual void Toggle(bool isOn) =>
        Object.IsActive =
            isOn && (LaunchLogic.DebugSkipMetaTutorial || TutorialConfig.IsMetaTutorialFinished);

    /// <summary>Checks whether there is something new and shows or hides the badge.</summary>
    public virtual void UpdateNotification() { }
}

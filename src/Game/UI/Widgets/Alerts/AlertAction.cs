namespace Game.UI2;

/// <summary>A red dot on a button: there is something to do behind it. New players see none.</summary>
public class AlertAction : Component
{
    /// <summary>Decides anew whenever the target screen opens.</summary>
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

    /// <summary>Looks whether there is something, and shows it.</summary>
    public virtual void UpdateNotification() { }
}

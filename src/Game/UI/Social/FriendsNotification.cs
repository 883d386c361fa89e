namespace Game.UI2;

/// <summary>Somebody wants to be the player's friend.</summary>
public sealed class FriendsNotification : AlertAction
{
    private static bool _newRequest;
    private static event Action? _onRequestAlert;

    private bool _isListening;

    /// <summary>Switches all badges.</summary>
    public static void RequestAlert(bool isOn)
    {
        _newRequest = isOn;
        _onRequestAlert?.Invoke();
    }

    protected override void OnEnabled()
    {
        Listen();
        base.OnEnabled();
    }

    protected override void OnDestroyed()
    {
        _onRequestAlert -= UpdateNotification;
        base.OnDestroyed();
    }

    /// <summary>A badge that is off was never enabled.</summary>
    private void Listen()
    {
        if (_isListening)
            return;
        _isListening = true;
        _onRequestAlert += UpdateNotification;
    }

    public override void UpdateNotification()
    {
        Listen();
        Toggle(_newRequest);
    }
}

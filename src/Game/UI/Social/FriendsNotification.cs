namespace Game.UI2;

/// <summary>Shows that there are friend requests.</summary>
public sealed class FriendsNotification : AlertAction
{
    private static bool _newRequest;
    private static event Action? _onRequestAlert;

    static FriendsNotification() =>
        App.Resetting += () =>
        {
            _newRequest = false;
            _onRequestAlert = null;
        };

    private bool _isListening;

    /// <summary>Shows or hides all badges of this type.</summary>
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

    /// <summary>
    /// Subscribes once. Inactive objects get neither OnEnabled nor OnDestroyed if they have never been active.
    /// </summary>
    private void Listen()
    {
        if (_isListening)
            return;
        _isListening = true;
        _onRequestAlert += OnAlert;
    }

    private void OnAlert()
    {
        if (this.Exists())
            UpdateNotification();
        else
            _onRequestAlert -= OnAlert;
    }

    public override void UpdateNotification()
    {
        Listen();
        Toggle(_newRequest);
    }
}

namespace Game.UI2;

/// <summary>Somebody wants to be the player's friend.</summary>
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

    /// <summary>Once. A badge that was never on is neither enabled nor told of its end.</summary>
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

using Game.Meta;

namespace Game;

/// <summary>
/// Shows the version and the player's id during the launch, and an error if the meta server cannot be reached.
/// </summary>
public sealed class LaunchScreen : Component
{
    private const string FirstTime = "First time login...";

    [Authored]
    private Text _clientVersion = null!;

    [Authored]
    private Text _playerId = null!;

    /// <summary>Shown when the connection fails.</summary>
    [Authored]
    private SceneObject _trouble = null!;

    [Authored]
    private LocalizationText _reason = null!;

    private ServerConnection? _server;

    protected override void OnEnabled() => _clientVersion.Value = App.Version;

    protected override void OnFrame()
    {
        _playerId.Value = Prefs.GetString("PlayerId", FirstTime);
        // The connection is created by the scene that is loaded in parallel.
        if (_server != null || LaunchParams.Offline || ServerConnection.Instance.OrNull() is not { } server)
            return;
        _server = server;
        server.OnDisconnect += ShowTrouble;
        server.OnConnect += HideTrouble;
    }

    protected override void OnDestroyed()
    {
        if (_server == null)
            return;
        _server.OnDisconnect -= ShowTrouble;
        _server.OnConnect -= HideTrouble;
    }

    private void ShowTrouble(int code)
    {
        _reason.Value = (KickReason)code switch
        {
            KickReason.Multilogin => "dialog_message_kick_multilogin",
            KickReason.UpdateRequired => "dialog_message_kick_update_required",
            KickReason.ServerIsUpdating => "dialog_message_kick_server_is_updating",
            _ => "dialog_message_cant_connect_to_game_server",
        };
        _trouble.IsActive = true;
    }

    private void HideTrouble() => _trouble.IsActive = false;

    /// <summary>Called by the button. After most failures the connection is also retried automatically.</summary>
    [CalledByContent]
    public void ConnectAgain()
    {
        HideTrouble();
        _server?.Connect(0, "");
    }
}

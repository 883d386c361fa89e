namespace Game.Meta;

/// <summary>
/// The connection to the meta server, which stores the accounts. Runs on the main thread, once per frame.
/// </summary>
public partial class ServerConnection : SingletonCrossScene<ServerConnection>
{
    public enum ConnectionState
    {
        Closed,
        Connecting,
        Connected,
        Authing,
        Authed,
    }

    /// <summary>Address of a developer server.</summary>
    public sealed class ServerAddress
    {
        public EGameServer Server;
        public string Address = "";
        public string Comment = "";
    }

    public const float REQUEST_TIMEOUT = 10;
    private const float ConnectTimeout = 5;
    private const float ReconnectInterval = 2.5f;

    [Authored]
    private ServerAddress[] SelectableDevServers = [];

    /// <summary>Empty: there is no server and the game runs offline.</summary>
    [Authored]
    private string _address = "";

    [Authored]
    private float _pingInterval = 1;

    private ConnectionState _state;
    private MetaSocket? _webSocket;
    internal MetaSocket? Socket => _webSocket;

    /// <summary>The end of the last socket.</summary>
    private Task _closing = Task.CompletedTask;
    private int _connectionId;
    private bool _shouldReconnect;
    private bool _forceReconnect;
    private bool _draining;
    private float _pingTimer;
    private float _connectionTimer;

    /// <summary>Close code of the socket until it was handled; 0 for errors.</summary>
    private int? _disconnectCode;
    private string _disconnectMessage = "";

    public static int numReconnectsToMeta { get; private set; }

    static ServerConnection() => App.Resetting += () => numReconnectsToMeta = 0;

    public event Action? OnConnect;

    /// <summary>Raised with a <see cref="KickReason"/> or the close code of the socket.</summary>
    public event Action<int>? OnDisconnect;
    public event Action<AbstractEvent>? OnEvent;

    private protected void RaiseEvent(AbstractEvent told) => OnEvent?.Invoke(told);

    public ConnectionState State
    {
        get => _state;
        private protected set
        {
            if (_state == value)
                return;
            Logger.LogFormat("Meta.ServerConnection state: {0} -> {1}", _state, value);
            _state = value;
        }
    }

    public bool IsAuthed => _state == ConnectionState.Authed;

    /// <summary>Rejects requests until the next successful login.</summary>
    public bool IsUseless => !IsAuthed && _pendingIsUseless;

    /// <summary>Whether the account can be changed by requests. In offline mode this device processes them.</summary>
    /// <param name="loggedIn">
    /// Requires a completed login. Otherwise requests may also be queued until the connection is restored.
    /// </param>
    /// <param name="online">Requires the meta server, so the result is always false in offline mode.</param>
    public static bool CanAsk(bool loggedIn = false, bool online = false) =>
        LaunchParams.Offline
            ? !online
            : Instance.OrNull() is { } server && (loggedIn ? server.IsAuthed : !server.IsUseless);

    /// <param name="address">Empty to use the last address.</param>
    public void Connect(int connectionId, string address)
    {
        Reset();
        _connectionId = connectionId;
        _connectionTimer = 0;
        if (address.Length > 0)
            _address = address;
        if (PrelaunchScene.UsePrelaunchSceneParameters)
            UseChosenServer();
        _shouldReconnect = _address.Length > 0;
        if (GetUrl() is not { } url)
        {
            (_disconnectCode, _disconnectMessage) = (0, "No address of a server");
            return;
        }
        State = ConnectionState.Connecting;
        _webSocket = new(url);
    }

    private void UseChosenServer()
    {
        EGameServer chosen = PrelaunchScene.GameServer;
        if (Array.Find(SelectableDevServers, server => server.Server == chosen) is { } server)
            _address = server.Address;
        else if (SelectableDevServers.Length > 0)
            Logger.LogError(
                $"Prelaunch selected server ({chosen}) not found in LaunchData.ServerConnection settings!"
            );
    }

    /// <summary>Unencrypted connections are only allowed to this machine.</summary>
    private Uri? GetUrl()
    {
        string text = $"{_address.TrimEnd('/')}/{VersionsConfig.gameVersion}";
        if (!Uri.TryCreate(text, UriKind.Absolute, out Uri? url) || url.Scheme is not ("ws" or "wss"))
        {
            Logger.LogWarning($"Invalid server address \"{_address}\"");
            return null;
        }
        return url is { Scheme: "ws", IsLoopback: false }
            ? new UriBuilder(url) { Scheme = "wss", Port = url.IsDefaultPort ? -1 : url.Port }.Uri
            : url;
    }

    public void Disconnect(bool shouldReconnect)
    {
        _shouldReconnect = shouldReconnect;
        Reset();
    }

    /// <summary>Reconnects in the next frame.</summary>
    public void Reconnect()
    {
        Reset();
        _forceReconnect = true;
    }

    /// <summary>Fails all sent requests. Those that were not sent yet remain queued.</summary>
    private void Reset()
    {
        State = ConnectionState.Closed;
        _pingTimer = 0;
        _draining = false;
        _disconnectCode = null;
        if (_webSocket != null)
            _closing = _webSocket.Close();
        _webSocket = null;
        FailSentRequests();
    }

    protected override void OnWake()
    {
        base.OnWake();
        ReadBotId();
        Run(ReconnectLoop());
    }

    /// <summary>
    /// The program ends: waits until everything is sent, and calls nobody back, because all other objects are destroyed.
    /// </summary>
    protected override void OnDestroyed()
    {
        _requests.Clear();
        Disconnect(false);
        _closing.Wait();
    }

    private IEnumerator<Wait> ReconnectLoop()
    {
        Wait interval = Wait.Seconds(ReconnectInterval);
        while (true)
        {
            if (_shouldReconnect && _webSocket is null or { IsClosed: true } && _disconnectCode == null)
            {
                Logger.LogFormat("WebSocket with id = {0} reconnecting to {1}", _connectionId, _address);
                Connect(0, "");
            }
            yield return interval;
        }
    }

    protected override void OnFrame()
    {
        Hear();
        if (_state == ConnectionState.Connecting && (_connectionTimer += Clock.Delta) > ConnectTimeout)
        {
            Logger.LogWarningFormat("Didn't connect to meta in {0} seconds", _connectionTimer);
            AddTimedLog(
                $"Did not connected to meta in {_connectionTimer} seconds. Setting force reconnect flag"
            );
            _forceReconnect = true;
        }
        if (_draining && !IsBusy)
        {
            AddTimedLog("Reconnecting after draining");
            _draining = false;
            _forceReconnect = true;
        }
        HandleDisconnect();
        if (_state == ConnectionState.Connected)
            Authenticate();
        else if (_state is ConnectionState.Authing or ConnectionState.Authed)
            Ping();
        if (HandOutTimeouts())
            return;
        HandOutResponses();
        HandOutEvents();
    }

    private void Hear()
    {
        while (_webSocket is { } socket && socket.TryHear(out MetaSocket.Notice notice))
        {
            if (notice.Message != null)
                HandleMessage(notice.Message);
            else if (notice.Code is not { } code)
            {
                Logger.LogFormat("WebSocket with id = {0} successfully connected", _connectionId);
                State = ConnectionState.Connected;
            }
            else if (_disconnectCode == null)
            {
                Logger.LogWarningFormat("WebSocket Closed: Code {0}, Reason {1}", code, notice.Reason);
                AddTimedLog($"Socket closed: {code}; reason: {notice.Reason}");
                (_disconnectCode, _disconnectMessage) = (code, notice.Reason);
            }
        }
    }

    private void HandleDisconnect()
    {
        if (_forceReconnect)
        {
            AddTimedLog("Disconnecting from meta (socket): force reconnect");
            _forceReconnect = false;
            numReconnectsToMeta++;
            Connect(0, "");
            OnDisconnect?.Invoke(0);
        }
        else if (_disconnectCode is { } code)
        {
            AddTimedLog($"Disconnecting from meta (socket): disconnect code {code}");
            numReconnectsToMeta++;
            if (code != 0)
                AnalyticsManager.Instance.OnMetaDisconnected(code, _disconnectMessage);
            else
                AnalyticsManager.Instance.OnMetaError(_disconnectMessage);
            // A timeout without a socket does not change this: a rejected device stays disconnected.
            if (_webSocket != null)
                _shouldReconnect = code is (int)KickReason.ServerIsUpdating or < (int)KickReason.Multilogin;
            Reset();
            OnDisconnect?.Invoke(code);
        }
    }

    private void Ping()
    {
        _pingTimer += Clock.Delta;
        // A socket that has just closed is handled in the next frame.
        if (_pingTimer <= _pingInterval || !CanSend(RequestType.Ping))
            return;
        Send(new PingRequest(), answer => _draining |= answer.draining);
        while (_pingInterval > 0 && _pingTimer > _pingInterval)
            _pingTimer -= _pingInterval;
    }

    protected override void OnPaused(bool isPaused)
    {
        if (isPaused || !LaunchParams.IsInited || LaunchParams.Offline || HasImportantRequests)
            return;
        // A rejected device only reconnects when the player asks for it.
        if (!_shouldReconnect)
            return;
        AddTimedLog("Reconnecting on app resume (unpausing)");
        numReconnectsToMeta--;
        _forceReconnect = true;
    }
}

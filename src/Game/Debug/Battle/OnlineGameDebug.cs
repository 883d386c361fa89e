/*
 * Carries debug traffic on the client and holds what both sides share: the command names, the
 * scene's instance and the text form of a line. Commands leave through
 * SendDebugMessageToGameServerStringParam. Answers arrive in HandleServerResponse, which sorts
 * them by debugCmd into log text, lines to draw, pings and the server's log. Ping times are
 * static, while received lines belong to the instance. WriteLine and TryReadLine describe the same
 * format and must change together.
 */
using System.Globalization;
using KNet;

namespace Game;

/// <summary>
/// Sends developer commands from a client to the game server, and responses, log lines and debug lines back.
/// Methods do nothing if called in the wrong network role.
/// </summary>
public sealed partial class OnlineGameDebug : Component
{
    /// <param name="color">Opaque white by default.</param>
    public readonly record struct LineSegment(Color color, Vector3 from, Vector3 to);

    private const string DebugLog = "debug-log";
    private const string DrawLine = "draw_line";
    private const string PingPrefix = "ping_";
    private const string ServerLogPrefix = "srv-log";

    /// <summary>Missiles can draw many lines, so the oldest are dropped.</summary>
    private const int MaxLines = 2000;
    private const int DefaultPingInterval = 100;

    /// <summary>Unanswered pings are dropped beyond this number.</summary>
    private const int MaxOpenPings = 32;

    /// <summary>
    /// Send time by ping command, such as "ping_7"; the entry goes when its answer arrives.
    /// </summary>
    private static readonly Dictionary<string, int> PingRequestTime = [];
    private static int _lastPing;
    private static int _pingId = 1;
    private static OnlineGameDebug? _instance;

    static OnlineGameDebug() =>
        App.Resetting += () =>
        {
            PingRequestTime.Clear();
            (_lastPing, _pingId) = (0, 1);
            // Drops the listeners too, so that objects from before the reset are neither called
            // nor kept alive.
            OnServerLogReceived = null;
        };

    /// <summary>Raised when a line of the server's log arrives.</summary>
    public static event Action<string>? OnServerLogReceived;

    /// <summary>
    /// Holds the earliest time of the next request, not the time of the last one, because the
    /// interval is already added.
    /// </summary>
    private int lastPingRequestTime;

    /// <summary>All lines received or added locally, by colour.</summary>
    public Dictionary<Color, List<LineSegment>> ServerReceivedLineSegments { get; } = [];

    /// <summary>The last measured ping to the game server in milliseconds.</summary>
    public static int CurrentPing => _lastPing;

    private static int Now => NetworkEnviroment.TimeManager.CurrentTime;

    /// <summary>Each scene has its own instance.</summary>
    public static OnlineGameDebug GetInstance() =>
        _instance.Exists()
            ? _instance
            : _instance = new SceneObject(nameof(OnlineGameDebug)).Add<OnlineGameDebug>();

    public static void SendDebugMessageToGameServer(string cmd) => SendDebugMessageToGameServer(cmd, 0);

    /// <summary>
    /// Formatted invariantly, because the server parses the number with the invariant culture.
    /// </summary>
    public static void SendDebugMessageToGameServer(string cmd, int parameter) =>
        SendDebugMessageToGameServerStringParam(cmd, parameter.ToString(CultureInfo.InvariantCulture));

    public static void SendDebugMessageToGameServerStringParam(string cmd, string parameter)
    {
        if (!NetworkEnviroment.IsClient)
            return;
        DebugMessage message = AbstractMessage.GetMessage<DebugMessage>(GameMessageType.Debug);
        (message.debugCmd, message.debugCmdParam) = (cmd, parameter);
        NetworkEnviroment.Client.SendMessage(message, UDPSendType.Reliable);
    }

    public static void RequestPing() => RequestPingExt(DefaultPingInterval);

    /// <param name="requestIntervalMs">Minimum time between two requests.</param>
    public static void RequestPingExt(int requestIntervalMs)
    {
        if (!NetworkEnviroment.IsClient)
            return;
        OnlineGameDebug instance = GetInstance();
        // With an interval of 100 a ping at 5000 stores 5100, so a call at 5060 is ignored and one
        // at 5100 goes out.
        if (Now < instance.lastPingRequestTime)
            return;
        // Forgets all open pings, not just the oldest. Answers to them that still arrive find no
        // entry and leave the last ping as it is.
        if (PingRequestTime.Count >= MaxOpenPings)
            PingRequestTime.Clear();
        // The server sends the command back unchanged, so a number of its own ties each answer to
        // its request.
        string command = PingPrefix + _pingId++.ToString(CultureInfo.InvariantCulture);
        PingRequestTime[command] = Now;
        SendDebugMessageToGameServer(command);
        instance.lastPingRequestTime = Now + requestIntervalMs;
    }

    public static void HandleDebugMessageResponse_Client(DebugMessageResponse msg) =>
        GetInstance().HandleServerResponse(msg);

    public void HandleServerResponse(DebugMessageResponse msg)
    {
        if (msg.debugCmd == DebugLog)
            Logger.LogWarning(msg.debugCmdResult);
        if (msg.debugCmd == DrawLine)
        {
            if (TryReadLine(msg.debugCmdResult, out LineSegment line))
                AddGizmosLine(line.from, line.to, line.color);
            else
                Logger.LogWarning($"Invalid debug line from the server: '{msg.debugCmdResult}'");
            return;
        }
        // Half the round trip in whole milliseconds: sent at 1000 and answered at 1090 gives 45.
        // An unknown or repeated answer is ignored, because Remove finds nothing.
        if (msg.debugCmd.StartsWith(PingPrefix) && PingRequestTime.Remove(msg.debugCmd, out int sent))
            _lastPing = (Now - sent) / 2;
        if (msg.debugCmd.StartsWith(ServerLogPrefix))
            OnServerLogReceived?.Invoke(msg.debugCmdResult);
    }

    public static void AddClientSideLineSegment(Vector3 from, Vector3 to, Color color)
    {
        if (NetworkEnviroment.IsClientOrOffline)
            GetInstance().AddGizmosLine(from, to, color);
    }

    public void AddGizmosLine(Vector3 from, Vector3 to, Color color)
    {
        if (!ServerReceivedLineSegments.TryGetValue(color, out List<LineSegment>? lines))
            ServerReceivedLineSegments[color] = lines = [];
        if (lines.Count >= MaxLines)
            lines.RemoveRange(0, MaxLines / 2);
        lines.Add(new(color, from, to));
    }

    /// <summary>Parses a colour name and six coordinates, separated by "|".</summary>
    private static bool TryReadLine(string text, out LineSegment line)
    {
        line = default;
        string[] parts = text.Split('|');
        Span<float> at = stackalloc float[6];
        // A colour and six numbers need at least seven parts; further parts are ignored.
        if (parts.Length <= at.Length)
            return false;
        // TryParse also accepts NaN and infinity, so those are rejected separately.
        for (int i = 0; i < at.Length; i++)
            if (
                !float.TryParse(parts[i + 1], NumberStyles.Float, CultureInfo.InvariantCulture, out at[i])
                || !float.IsFinite(at[i])
            )
                return false;
        Color color = parts[0] switch
        {
            "red" => new(1, 0, 0),
            "green" => new(0, 1, 0),
            "blue" => new(0, 0, 1),
            _ => Color.White,
        };
        // "red|1.0000|0.0000|2.0000|1.0000|3.0000|2.0000" becomes a red line from (1, 0, 2) to (1,
        // 3, 2).
        line = new(color, new(at[0], at[1], at[2]), new(at[3], at[4], at[5]));
        return true;
    }

    /// <summary>
    /// The invariant culture gives the decimal point that TryReadLine expects. Coordinates are
    /// rounded to four decimals, and the colour must not contain "|", which would shift the parts.
    /// </summary>
    private static string WriteLine(string color, Vector3 from, Vector3 to) =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"{color}|{from.X:0.0000}|{from.Y:0.0000}|{from.Z:0.0000}|{to.X:0.0000}|{to.Y:0.0000}|{to.Z:0.0000}"
        );
}

namespace Game;

/// <summary>Talks with the game server beside the battle.</summary>
public partial class OnlineGameDebug
{
    /// <summary>The last way there and back, in milliseconds.</summary>
    public static int CurrentPing { get; private set; }

    /// <param name="interval">Milliseconds between two measurements, at least.</param>
    [Pending("measures the way to the game server")]
    public static void RequestPingExt(int interval) { }

    /// <param name="color">By its name.</param>
    [Pending("draws a line on every player's screen")]
    public static void SendDebugLineSegmentToAllPlayers(Vector3 from, Vector3 to, string color) { }

    [Pending("draws a line on this screen")]
    public static void AddClientSideLineSegment(Vector3 from, Vector3 to, Color color) { }
}

namespace Game;

/// <summary>Talks with the game server beside the battle.</summary>
public partial class OnlineGameDebug
{
    /// <summary>The last way there and back, in milliseconds.</summary>
    public static int CurrentPing { get; private set; }

    /// <param name="interval">Milliseconds between two measurements, at least.</param>
    [Pending("measures the way to the game server")]
    public static void RequestPingExt(int interval) { }
}

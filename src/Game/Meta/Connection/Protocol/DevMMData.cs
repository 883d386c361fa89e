/*
 * Holds the state of a test lobby: players, chat lines, readiness and the countdown in seconds.
 * The server's data passes through List. The two times are kept locally and start from Clock.Utc
 * when the object is created.
 */
namespace Game.Meta;

/// <summary>A lobby in which developers gather for a test match.</summary>
public sealed class DevMMData : IWired
{
    public sealed class Player : IWired
    {
        public string Name = "";
        public string PlayerId = "";
        public bool IsReady;

        public void List(Wire w)
        {
            w.Str(ref Name);
            w.Str(ref PlayerId);
            w.Bool(ref IsReady);
        }
    }

    public Player[] players = [];
    public string[] chat = [];
    public bool allReady;
    public int startMatchInSec;

    // Set by the client; not serialized.
    public DateTime startMatchAtTimeUTC = Clock.Utc.UtcDateTime;
    /// <summary>
    /// Begins an hour back, so a new object looks out of date until the client sets a time.
    /// </summary>
    public DateTime lastUpdateTimeUTC = Clock.Utc.UtcDateTime.AddHours(-1);

    public void List(Wire w)
    {
        w.Records(ref players);
        w.Strs(ref chat);
        w.Bool(ref allReady);
        w.U32(ref startMatchInSec);
    }
}

namespace Ostrel.Fake;

/// <summary>Writes to the game's log.</summary>
public sealed class OstrelLogEditor : OstrelLog
{
    public override void addLog(string msg) => Logger.Log(msg);
}

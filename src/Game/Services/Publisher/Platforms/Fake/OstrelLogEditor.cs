namespace Ostrel.Fake;

/// <summary>Writes into the game's own log.</summary>
public sealed class OstrelLogEditor : OstrelLog
{
    public override void addLog(string msg) => Logger.Log(msg);
}

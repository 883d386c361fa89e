namespace Ostrel;

/// <summary>Lines that services write.</summary>
public static class OstrelLog
{
    public static void addLog(string msg) => Logger.Log("Ostrel " + msg);
}

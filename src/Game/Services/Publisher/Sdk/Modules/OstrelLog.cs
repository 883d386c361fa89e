namespace Ostrel;

/// <summary>Lines that services write.</summary>
public abstract class OstrelLog
{
    /// <summary>Marks the game's lines among those of a phone's library.</summary>
    protected const string Prefix = "OstrelPlugin ";

    public static OstrelLog getInstance() => OstrelPlatform.Once(platform => platform.NewLog());

    public abstract void addLog(string msg);
}

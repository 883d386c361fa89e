namespace Ostrel;

/// <summary>Log output of the services.</summary>
public abstract class OstrelLog
{
    /// <summary>Distinguishes the game's messages from those of a phone's library.</summary>
    protected const string Prefix = "OstrelPlugin ";

    public static OstrelLog getInstance() => OstrelPlatform.Once(platform => platform.NewLog());

    public abstract void addLog(string msg);
}

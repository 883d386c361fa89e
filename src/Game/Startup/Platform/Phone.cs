namespace Game;

/// <summary>Which phone platform the game runs on; neither on a desktop.</summary>
public static class Phone
{
    public static bool IsAndroid => Java.IsThere;
    public static bool IsIos => Ostrel.iOS.OstrelNative.IsThere;
    public static bool IsThere => IsAndroid || IsIos;
}

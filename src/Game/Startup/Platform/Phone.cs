namespace Game;

/// <summary>Which phone's program runs the game; on a desktop neither.</summary>
public static class Phone
{
    public static bool IsAndroid => Java.IsThere;
    public static bool IsIos => Ostrel.iOS.OstrelNative.IsThere;
    public static bool IsThere => IsAndroid || IsIos;
}

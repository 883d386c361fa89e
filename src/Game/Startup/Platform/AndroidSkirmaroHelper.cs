namespace Utils;

/// <summary>What a phone would tell about its screen. A desktop has no cut-outs and no keyboard on the screen.</summary>
public static class AndroidSkirmaroHelper
{
    public static int APILevel => App.Device.SystemLevel;
    public static int GetSafeInsetTop => 0;
    public static int GetSafeInsetBottom => 0;
    public static int GetSafeInsetLeft => 0;
    public static int GetSafeInsetRight => 0;

    public static Rect GetWindowVisibleDisplayFrame() => default;
}

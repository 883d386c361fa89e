namespace Utils;

/// <summary>Reads an Android phone's screen data through the game's Java class. Does nothing on a desktop.</summary>
public static class AndroidSkirmaroHelper
{
    private const string CLASS_NAME = "com.kettlewick.skirmaro.androidskirmarohelper.SkirmaroHelper";

    /// <summary>First API level that reports display cut-outs.</summary>
    public const int CutOutLevel = 28;

    private static int _apiLevel = -1;

    static AndroidSkirmaroHelper() => App.Resetting += () => _apiLevel = -1;

    /// <summary>-1 on other platforms.</summary>
    public static int APILevel =>
        !Java.IsThere ? -1
        : _apiLevel >= 0 ? _apiLevel
        : _apiLevel = GetAPILevel();

    public static int GetSafeInsetTop => Inset(nameof(GetSafeInsetTop));
    public static int GetSafeInsetBottom => Inset(nameof(GetSafeInsetBottom));
    public static int GetSafeInsetLeft => Inset(nameof(GetSafeInsetLeft));
    public static int GetSafeInsetRight => Inset(nameof(GetSafeInsetRight));

    public static int GetAPILevel() => Helper(nameof(GetAPILevel))?.Call<int>(nameof(GetAPILevel)) ?? -1;

    /// <summary>The part of the screen that the on-screen keyboard does not cover.</summary>
    public static Rect GetWindowVisibleDisplayFrame()
    {
        const string name = nameof(GetWindowVisibleDisplayFrame);
        if (Helper(name) is not { } helper)
            return default;
        int Ask(string what) => helper.Call<int>(name + what);
        return new(Ask("CenterX"), Ask("CenterY"), Ask("Width"), Ask("Height"));
    }

    public static void ShowPopupMessage(string text, bool isLong) =>
        Helper(nameof(ShowPopupMessage))?.Call(nameof(ShowPopupMessage), text, isLong);

    private static int Inset(string method) =>
        APILevel < CutOutLevel ? 0 : Helper(method)?.Call<int>(method) ?? 0;

    private static JavaObject? Helper(string purpose)
    {
        JavaObject? helper = Java.FindClass(CLASS_NAME);
        if (helper == null)
            Logger.Log(purpose + ": Something gone wrong...");
        return helper;
    }
}

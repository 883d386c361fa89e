namespace Game;

/// <summary>Which screens may be missing from the catalogue.</summary>
public static class UIScreenGroup
{
    private const int OldScreens = 0xBFFF;

    public static bool IsOldScreen(UIScreens screenType) =>
        (uint)screenType < 16 && (OldScreens >> (int)screenType & 1) != 0;

    public static bool IsOptionalOrRemovedScreen(UIScreens screenType) =>
        screenType == UIScreens.UiTestScreen;

    /// <summary>An id that only keeps a number free.</summary>
    public static bool IsPlaceholder(UIScreens screenType) =>
        screenType
            is UIScreens.STUB
                or UIScreens.STUB2
                or UIScreens.STUB3
                or UIScreens.STUB4
                or UIScreens.STUB5;
}

namespace Game;

/// <summary>Groups of screen ids that may be missing from <see cref="UIScreensConfig"/>.</summary>
public static class UIScreenGroup
{
    private const int OldScreens = 0xBFFF;

    public static bool IsOldScreen(UIScreens screenType) =>
        (uint)screenType < 16 && (OldScreens >> (int)screenType & 1) != 0;

    public static bool IsOptionalOrRemovedScreen(UIScreens screenType) =>
        screenType == UIScreens.UiTestScreen;

    /// <summary>Whether the id only reserves its number.</summary>
    public static bool IsPlaceholder(UIScreens screenType) =>
        screenType
            is UIScreens.STUB
                or UIScreens.STUB2
                or UIScreens.STUB3
                or UIScreens.STUB4
                or UIScreens.STUB5;
}

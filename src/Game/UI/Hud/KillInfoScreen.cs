namespace Game.UI2;

/// <summary>What a player sees between death and return.</summary>
public sealed partial class KillInfoScreen : AbstractScreen2
{
    /// <summary>The preset highlighted, -1 for none.</summary>
    public static int SelectedPresetIndex { get; set; } = -1;

    public override UIScreens GetScreenType() => UIScreens.KillScreen;
}

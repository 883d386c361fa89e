namespace Game.UI2;

/// <summary>What stands in a tab area of a screen.</summary>
public sealed class UiTabViewBase : ScreenTabDropdownProperty
{
    /// <summary>The tabs fill this.</summary>
    public UiRect canvasOrPanel = null!;

    public UiTabViewDescBase[] tabTemplates = [];

    /// <summary>Opened first.</summary>
    public int defaultTab;
}

namespace Game.UI2;

/// <summary>Describes a tab area of a screen and its tabs.</summary>
public sealed class UiTabViewBase : ScreenTabDropdownProperty
{
    /// <summary>Parent of the tabs, which fill it.</summary>
    public UiRect canvasOrPanel = null!;

    public UiTabViewDescBase[] tabTemplates = [];

    /// <summary>The tab that is opened first.</summary>
    public int defaultTab;
}

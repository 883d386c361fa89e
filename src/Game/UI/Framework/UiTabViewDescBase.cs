namespace Game.UI2;

/// <summary>Describes one tab of an area.</summary>
public sealed class UiTabViewDescBase : ScreenTabDropdownProperty
{
    public int tab;
    public UiTab tabTemplate = null!;
}

namespace Game.UI2;

/// <summary>Settings that name a tab by the number of an enumeration's member.</summary>
public abstract class ScreenTabDropdownProperty
{
    /// <summary>The enumeration, for tools that show its names.</summary>
    public virtual Type GetTabType(AbstractScreen2 screen) => typeof(AbstractScreen2.DummyEnum);
}

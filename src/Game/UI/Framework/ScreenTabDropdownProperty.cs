namespace Game.UI2;

/// <summary>Base of settings that refer to a tab by the numeric value of its enum member.</summary>
public abstract class ScreenTabDropdownProperty
{
    /// <summary>The enum, so that tools can show the names of its members.</summary>
    public virtual Type GetTabType(AbstractScreen2 screen) => typeof(AbstractScreen2.DummyEnum);
}

namespace Game.UI2;

/// <summary>
/// Marks the button of a dialog that stands out: Enter presses it, unless something covers it or another control has the
/// keyboard focus.
/// </summary>
public sealed class DefaultButton : Component
{
    protected override void OnFrame()
    {
        if (Keys.IsEntered)
            Pointers.Submit(Object);
    }
}

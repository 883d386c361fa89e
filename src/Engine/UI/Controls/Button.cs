namespace Engine;

public class Button : Control
{
    [Authored]
    public Signal Clicked { get; } = new();

    public override PointerPhase Phases => base.Phases | PointerPhase.Click | PointerPhase.Submit;

    public override void Pointer(PointerEvent e, PointerPhase phase)
    {
        base.Pointer(e, phase);
        if (phase == PointerPhase.Submit || (phase == PointerPhase.Click && e.Button == 0))
            Press();
    }

    private void Press()
    {
        if (IsInteractable && Object.IsActiveInTree && IsEnabled)
            Clicked.Raise();
    }
}

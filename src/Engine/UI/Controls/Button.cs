namespace Engine;

public class Button : Control
{
    [Authored]
    public Signal Clicked { get; } = new();

    /// <summary>
    /// If it appears where the player keeps clicking quickly, it can't be pressed until he pauses. For buttons with
    /// consequences, such as starting a match.
    /// </summary>
    [Authored]
    public bool NeedsPause { get; set; }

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

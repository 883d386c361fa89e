namespace Game.UI;

/// <summary>A scroll view whose drag others can see and take up again.</summary>
public class CustomScrollRect : ScrollView
{
    /// <summary>Every step of a drag.</summary>
    public event Action<PointerEvent>? onDrag;

    /// <summary>The drag under way.</summary>
    public PointerEvent? OnDragPointer { get; private set; }

    public override void Pointer(PointerEvent e, PointerPhase phase)
    {
        base.Pointer(e, phase);
        if (phase == PointerPhase.EndDrag)
            OnDragPointer = null;
        if (phase != PointerPhase.Drag)
            return;
        OnDragPointer = e;
        onDrag?.Invoke(e);
    }
}

namespace Game.UI;

/// <summary>A scroll view that exposes its current drag to other components.</summary>
public class CustomScrollRect : ScrollView
{
    /// <summary>Raised for each drag event.</summary>
    public event Action<PointerEvent>? onDrag;

    /// <summary>The current drag, or null.</summary>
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

namespace Engine;

/// <summary>
/// A component that handles pointer events. An event is sent to the element under the pointer or its nearest ancestor
/// with a component that handles the phase.
/// </summary>
public interface IPointerTarget
{
    PointerPhase Phases { get; }

    void Pointer(PointerEvent e, PointerPhase phase);
}

namespace Engine;

/// <summary>
/// A component that takes pointer events. An event goes to the nearest object, from the element under the pointer
/// upwards, with a component that handles its phase.
/// </summary>
public interface IPointerTarget
{
    PointerPhase Phases { get; }

    void Pointer(PointerEvent e, PointerPhase phase);
}

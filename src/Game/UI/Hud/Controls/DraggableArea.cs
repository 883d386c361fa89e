using Game.UI.GameScreenComponents;

namespace Game.UI2;

/// <summary>The area behind the joysticks: touching it moves the joystick that was enabled last.</summary>
public sealed class DraggableArea : Component, IPointerTarget
{
    private ScreenJoystick? _currentJoystick;

    /// <summary>The event of the current touch.</summary>
    private PointerEvent? _lastPointerEventData;

    public PointerPhase Phases => PointerPhase.Down | PointerPhase.Drag | PointerPhase.Up;

    private ScreenJoystick? Current => _currentJoystick.OrNull() is { Enabled: true } stick ? stick : null;

    /// <summary>A current touch continues with the new joystick.</summary>
    public void SetCurrentJoystick(ScreenJoystick? stick)
    {
        if (!stick.Exists())
            return;
        if (_lastPointerEventData != null)
            stick.OnPointerDown(_lastPointerEventData, false);
        _currentJoystick = stick;
    }

    public void Pointer(PointerEvent e, PointerPhase phase)
    {
        _lastPointerEventData = phase == PointerPhase.Up ? null : e;
        if (phase == PointerPhase.Down)
            Current?.OnPointerDown(e, false);
        else if (phase == PointerPhase.Drag)
            Current?.OnDrag(e);
        else
            Current?.OnPointerUp(e, false);
    }
}

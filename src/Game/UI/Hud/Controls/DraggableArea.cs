using Game.UI.GameScreenComponents;

namespace Game.UI2;

/// <summary>The ground behind sticks: a finger on it moves the one that was switched on last.</summary>
public sealed class DraggableArea : Component, IPointerTarget
{
    private ScreenJoystick? _currentJoystick;

    /// <summary>Of the finger that is down.</summary>
    private PointerEvent? _lastPointerEventData;

    public PointerPhase Phases => PointerPhase.Down | PointerPhase.Drag | PointerPhase.Up;

    private ScreenJoystick? Current => _currentJoystick.OrNull() is { Enabled: true } stick ? stick : null;

    /// <summary>A finger that is down goes on with the new stick.</summary>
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

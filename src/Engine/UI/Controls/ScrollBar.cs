using System.Numerics;

namespace Engine;

/// <summary>Shows and changes the visible part of scrolled content.</summary>
public class ScrollBar : Control
{
    private float _value;
    private float _size = 1;
    private float _grip;

    /// <summary>0 at the left or lower end, 1 at the other.</summary>
    [Authored]
    public float Value
    {
        get => _value;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (_value == value || float.IsNaN(value))
                return;
            _value = value;
            if (!IsLive)
                return;
            Place();
            Changed.Raise(value);
        }
    }

    /// <summary>The visible fraction of the content, 0 to 1.</summary>
    [Authored]
    public float Size
    {
        get => _size;
        set
        {
            value = Math.Clamp(value, 0.05f, 1);
            if (_size == value || float.IsNaN(value))
                return;
            _size = value;
            Place();
        }
    }

    [Authored]
    public bool IsVertical { get; set; } = true;

    [Authored]
    public UiRect? Handle { get; set; }

    [Authored]
    public Signal<float> Changed { get; } = new();

    public override PointerPhase Phases => base.Phases | PointerPhase.Drag;

    public override void Pointer(PointerEvent e, PointerPhase phase)
    {
        base.Pointer(e, phase);
        if (!IsInteractable || e.Button != 0 || phase is not (PointerPhase.Down or PointerPhase.Drag))
            return;
        UiRect area = Handle.OrNull()?.Object.Parent?.Get<UiRect>() ?? UiRect.Of(Object);
        Rect rect = area.Rect;
        Vector2 local = area.FromScreen(e.Position) - new Vector2(rect.X, rect.Y);
        float at = IsVertical ? local.Y / MathF.Max(rect.Height, 1) : local.X / MathF.Max(rect.Width, 1);
        float start = _value * (1 - _size);
        // Pressed outside the handle, it jumps to the pointer; on the handle it keeps its offset to the pointer.
        if (phase == PointerPhase.Down)
            _grip = at >= start && at <= start + _size ? at - start : _size / 2;
        if (_size < 1)
            Value = (at - _grip) / (1 - _size);
    }

    protected override void OnWake() => Place();

    private void Place()
    {
        if (!IsLive || !Handle.Exists())
            return;
        float start = _value * (1 - _size);
        Handle.AnchorMin = IsVertical ? new(Handle.AnchorMin.X, start) : new(start, Handle.AnchorMin.Y);
        Handle.AnchorMax = IsVertical
            ? new(Handle.AnchorMax.X, start + _size)
            : new(start + _size, Handle.AnchorMax.Y);
    }
}

using System.Numerics;

namespace Engine;

/// <summary>A value within a range, set by dragging a handle, or only displayed as a progress bar.</summary>
public class Slider : Control
{
    private float _min;
    private float _max = 1;
    private float _value;
    private bool _isHeld;

    [Authored]
    public float Min
    {
        get => _min;
        set
        {
            _min = value;
            Value = _value;
            Place();
        }
    }

    [Authored]
    public float Max
    {
        get => _max;
        set
        {
            _max = value;
            Value = _value;
            Place();
        }
    }

    /// <summary>Every change raises the event, including those made by code.</summary>
    [Authored]
    public virtual float Value
    {
        get => _value;
        set
        {
            // Before it is part of a scene, its minimum and maximum may not be set yet.
            if (IsLive)
                value = Fit(value);
            if (_value == value || float.IsNaN(value))
                return;
            _value = value;
            if (!IsLive)
                return;
            Place();
            Changed.Raise(value);
        }
    }

    [Authored]
    public bool WholeNumbers { get; set; }

    [Authored]
    public bool IsVertical { get; set; }

    /// <summary>
    /// Extends from the minimum to the value: images by their fill amount, other graphics by their anchors.
    /// </summary>
    [Authored]
    public UiRect? Bar { get; set; }

    /// <summary>Positioned at the value, within the rectangle of its parent.</summary>
    [Authored]
    public UiRect? Handle { get; set; }

    [Authored]
    public Signal<float> Changed { get; } = new();

    /// <summary>Raised when the handle is released.</summary>
    [Authored]
    public Signal<float> Released { get; } = new();

    public float Fraction => _max > _min ? Math.Clamp((_value - _min) / (_max - _min), 0, 1) : 0;

    public override PointerPhase Phases => base.Phases | PointerPhase.Drag;

    public override void Pointer(PointerEvent e, PointerPhase phase)
    {
        base.Pointer(e, phase);
        if (e.Button != 0)
            return;
        if (phase == PointerPhase.Up && _isHeld)
        {
            _isHeld = false;
            Released.Raise(_value);
        }
        if (!IsInteractable || phase is not (PointerPhase.Down or PointerPhase.Drag))
            return;
        _isHeld = true;
        UiRect? area = Handle.OrNull()?.Object.Parent?.Get<UiRect>()
            ?? Bar.OrNull()?.Object.Parent?.Get<UiRect>();
        area ??= UiRect.Of(Object);
        Rect rect = area.Rect;
        Vector2 at = area.FromScreen(e.Position) - new Vector2(rect.X, rect.Y);
        float length = IsVertical ? rect.Height : rect.Width;
        if (length > 0)
            Value = _min + Math.Clamp((IsVertical ? at.Y : at.X) / length, 0, 1) * (_max - _min);
    }

    protected override void OnWake()
    {
        _value = Fit(_value);
        Place();
    }

    private float Fit(float value)
    {
        if (WholeNumbers)
            value = MathF.Round(value);
        return _max > _min ? Math.Clamp(value, _min, _max) : _min;
    }

    private void Place()
    {
        if (!IsLive)
            return;
        float at = Fraction;
        if (Bar.Exists())
        {
            if (Bar.Object.Get<Image>() is { Fill: not FillMode.None } image)
                image.FillAmount = at;
            else
                Bar.AnchorMax = IsVertical ? new(Bar.AnchorMax.X, at) : new(at, Bar.AnchorMax.Y);
        }
        if (!Handle.Exists())
            return;
        Handle.AnchorMin = IsVertical ? new(Handle.AnchorMin.X, at) : new(at, Handle.AnchorMin.Y);
        Handle.AnchorMax = IsVertical ? new(Handle.AnchorMax.X, at) : new(at, Handle.AnchorMax.Y);
    }
}

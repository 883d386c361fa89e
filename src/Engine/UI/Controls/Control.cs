namespace Engine;

/// <summary>The base class of interactive UI elements. Tints its target according to its state.</summary>
public abstract class Control : Component, IPointerTarget
{
    private ControlLook _shown;
    private double _refusedUntil;

    [Authored]
    public virtual bool IsInteractable
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    } = true;

    /// <summary>The graphic to tint; by default the first one on the object.</summary>
    [Authored]
    public Graphic? Target { get; set; }

    /// <summary>Fades together with the target while the control is disabled.</summary>
    [Authored]
    public Graphic? Label { get; set; }

    /// <summary>If false, the target's tint never changes.</summary>
    [Authored]
    public bool IsTinted { get; set; } = true;

    [Authored]
    public Color NormalColor { get; set; } = Color.White;

    [Authored]
    public Color HighlightedColor { get; set; } = new(1.13f, 1.13f, 1.13f, 1);

    [Authored]
    public Color PressedColor { get; set; } = new(0.8f, 0.8f, 0.8f, 1);

    [Authored]
    public Color DisabledColor { get; set; } = new(0.6f, 0.6f, 0.6f, 0.6f);

    [Authored]
    public float FadeSeconds { get; set; } = 0.1f;

    public ControlLook Look =>
        !IsInteractable || Clock.Real < _refusedUntil ? ControlLook.Disabled
        : IsPressed && IsUnderPointer ? ControlLook.Pressed
        : IsUnderPointer ? ControlLook.Highlighted
        : ControlLook.Normal;

    public bool IsPressed { get; private set; }
    public bool IsUnderPointer { get; private set; }

    /// <summary>Whether it has the keyboard focus.</summary>
    public bool IsSelected => Pointers.Focus == Object;

    public virtual PointerPhase Phases =>
        PointerPhase.Enter | PointerPhase.Exit | PointerPhase.Down | PointerPhase.Up;

    public virtual void Pointer(PointerEvent e, PointerPhase phase)
    {
        switch (phase)
        {
            case PointerPhase.Enter:
                IsUnderPointer = true;
                break;
            case PointerPhase.Exit:
                IsUnderPointer = false;
                break;
            case PointerPhase.Down when e.Button == 0:
                IsPressed = true;
                break;
            case PointerPhase.Up:
                IsPressed = false;
                break;
            default:
                return;
        }
        Refresh();
    }

    /// <summary>Shows a state of the control. The base implementation tints the target.</summary>
    protected virtual void OnLook(ControlLook look, bool immediately)
    {
        if (!IsTinted)
            return;
        Target ??= Object.Get<Graphic>();
        Image? face = Target as Image;
        if (face != null)
            face.IsDisabled = look == ControlLook.Disabled;
        Color color = look switch
        {
            ControlLook.Highlighted => HighlightedColor,
            ControlLook.Pressed => PressedColor,
            // The style alone shows it: a darkened gold or green button would look brown.
            ControlLook.Disabled when face is { HasDisabledStyle: true } => Color.White,
            ControlLook.Disabled => DisabledColor,
            _ => NormalColor,
        };
        Target.OrNull()?.FadeTint(color, immediately ? 0 : FadeSeconds, realTime: true, Channels.All);
        Label
            .OrNull()
            ?.FadeTint(
                look == ControlLook.Disabled ? DisabledColor : Color.White,
                immediately ? 0 : FadeSeconds,
                realTime: true,
                Channels.All
            );
    }

    protected override void OnEnabled() => Show(Look, immediately: true);

    protected override void OnDisabled()
    {
        IsPressed = IsUnderPointer = false;
        if (IsSelected)
            Pointers.Focus = null;
        Show(Look, immediately: true);
    }

    /// <summary>Looks disabled for some seconds, because it didn't take a press.</summary>
    internal void Refuse(float seconds)
    {
        _refusedUntil = Clock.Real + seconds;
        Refresh();
        Run(EndRefusal());
    }

    private IEnumerator<Wait> EndRefusal()
    {
        yield return Wait.Until(() => Clock.Real >= _refusedUntil);
        Refresh();
    }

    /// <summary>Called when the control gets the keyboard focus; <see cref="OnDeselected"/> when it loses it.</summary>
    protected internal virtual void OnSelected() { }

    protected internal virtual void OnDeselected() { }

    /// <summary>Part of a scene: changes raise events and are displayed.</summary>
    private protected bool IsLive => Object is { IsInScene: true };

    private protected void Refresh(bool always = false)
    {
        if (Object is { IsActiveInTree: true } && (always || Look != _shown))
            Show(Look, immediately: false);
    }

    private void Show(ControlLook look, bool immediately)
    {
        _shown = look;
        OnLook(look, immediately);
    }
}

namespace Engine;

/// <summary>The base class of interactive UI elements. Tints its target according to its state.</summary>
public abstract class Control : Component, IPointerTarget
{
    private const float RefusedAlpha = 0.35f;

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
        !IsInteractable ? ControlLook.Disabled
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
        float seconds = immediately ? 0 : Math.Max(FadeSeconds, (float)(_refusedUntil - Clock.Real));
        Target.OrNull()?.FadeTint(color, seconds, realTime: true, Channels.All);
        Label
            .OrNull()
            ?.FadeTint(
                look == ControlLook.Disabled ? DisabledColor : Color.White,
                seconds,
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

    /// <summary>
    /// Shows that it didn't take a press: it turns faint, and gets solid again until it takes the next one.
    /// </summary>
    internal void Refuse(float seconds)
    {
        if (!IsTinted || !IsInteractable)
            return;
        _refusedUntil = Clock.Real + seconds;
        Color faint = Color.White.WithAlpha(RefusedAlpha);
        Target.OrNull()?.FadeTint(faint, 0, realTime: true, Channels.Alpha);
        Label.OrNull()?.FadeTint(faint, 0, realTime: true, Channels.Alpha);
        Show(Look, immediately: false);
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

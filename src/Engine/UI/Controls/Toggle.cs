namespace Engine;

/// <summary>A button that stays on or off.</summary>
public class Toggle : Control
{
    private bool _isOn;
    private ToggleGroup? _group;

    /// <summary>A change is told, whoever made it; the group then switches the others off.</summary>
    [Authored]
    public virtual bool IsOn
    {
        get => _isOn;
        set
        {
            if (_isOn == value)
                return;
            _isOn = value;
            if (!IsLive)
                return;
            ShowMark(immediately: false);
            if (value)
                Group.OrNull()?.SwitchOffOthers(this);
            Changed.Raise(value);
        }
    }

    [Authored]
    public ToggleGroup? Group
    {
        get => _group;
        set
        {
            _group.OrNull()?.Leave(this);
            _group = value;
            value.OrNull()?.Join(this);
        }
    }

    /// <summary>Shows only while it is on.</summary>
    [Authored]
    public Graphic? Mark { get; set; }

    [Authored]
    public Signal<bool> Changed { get; } = new();

    public override PointerPhase Phases => base.Phases | PointerPhase.Click | PointerPhase.Submit;

    public override void Pointer(PointerEvent e, PointerPhase phase)
    {
        base.Pointer(e, phase);
        if (phase != PointerPhase.Submit && (phase != PointerPhase.Click || e.Button != 0))
            return;
        if (!IsInteractable || !IsEnabled || !Object.IsActiveInTree)
            return;
        if (!IsOn || !Group.Exists() || Group.AllowsNone)
            IsOn = !IsOn;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        ShowMark(immediately: true);
    }

    private void ShowMark(bool immediately) =>
        Mark.OrNull()
            ?.FadeTint(
                new Color(1, 1, 1, _isOn ? 1 : 0),
                immediately || !IsTinted ? 0 : FadeSeconds,
                realTime: true,
                Channels.Alpha
            );
}

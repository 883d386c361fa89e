/*
 * Holds an on/off state and shows it by fading the alpha of a mark. Pointer only decides whether a
 * click or submit may flip the state; the setter of IsOn does the rest, in a fixed order: mark,
 * group, event. Listeners of Changed therefore run after the group has switched the other toggles
 * off.
 */
namespace Engine;

/// <summary>A checkbox, or a button that stays pressed.</summary>
public class Toggle : Control
{
    private bool _isOn;
    private ToggleGroup? _group;

    /// <summary>
    /// Every change raises the event, including those made by code; the group then switches the others off.
    /// </summary>
    [Authored]
    public virtual bool IsOn
    {
        get => _isOn;
        set
        {
            if (_isOn == value)
                return;
            // Stored before the calls below, so setting the same value again from a listener
            // returns above. A toggle that isn't live stops after this, and OnEnabled shows the
            // mark later.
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

    /// <summary>Visible only while the toggle is on.</summary>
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
        // In a group without AllowsNone, a click on the active toggle does nothing, so one stays
        // on.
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

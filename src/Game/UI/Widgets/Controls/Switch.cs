/*
 * Fades the alpha of the off images and the second on image to match the toggle's state. OnStart
 * applies the state at once, while each assignment to IsOn fades after the base class has stored
 * the value. Pointer compares the state before and after the base call, so the signal reports only
 * clicks that really switched.
 */
namespace Game.UI2;

/// <summary>A toggle that cross-fades between its images for off and on.</summary>
public sealed class Switch : Toggle
{
    private const float FadeTime = 0.1f;

    [Authored]
    private Graphic? _offGraphic;

    // Optional second pair of images.
    [Authored]
    private Graphic? _offGraphic2;

    [Authored]
    private Graphic? _onGraphic2;

    /// <summary>Raised only when the player clicks it.</summary>
    [Authored]
    public Signal OnSwitchClicked { get; } = new();

    public override bool IsOn
    {
        get => base.IsOn;
        set
        {
            base.IsOn = value;
            PlayEffect(false);
        }
    }

    protected override void OnStart() => PlayEffect(true);

    public override void Pointer(PointerEvent e, PointerPhase phase)
    {
        bool wasOn = IsOn;
        base.Pointer(e, phase);
        if (phase == PointerPhase.Click && e.Button == 0 && IsOn != wasOn)
            OnSwitchClicked.Raise();
    }

    private void PlayEffect(bool instant)
    {
        // Without the first off image nothing fades, not even the second pair.
        if (!_offGraphic.Exists())
            return;
        float time = instant || !IsTinted ? 0 : FadeTime;
        Fade(_offGraphic, !IsOn);
        if (!_offGraphic2.Exists() || !_onGraphic2.Exists())
            return;
        Fade(_offGraphic2, !IsOn);
        Fade(_onGraphic2, IsOn);

        void Fade(Graphic graphic, bool isShown) =>
            graphic.FadeTint(new(1, 1, 1, isShown ? 1 : 0), time, true, Channels.Alpha);
    }
}

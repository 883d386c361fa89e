/*
 * Pointer events start the animation and OnFrame advances it until the button is back at its
 * initial scale. One timer covers both directions: its first half presses the button, its second
 * half releases it.
 */
namespace Game.UI;

/// <summary>A button that shrinks while it is pressed.</summary>
public class ScalableButton : Button
{
    /// <summary>Plays the animation on a click instead of while the button is pressed.</summary>
    [Authored]
    private bool _animateOnClickOnly;

    /// <summary>The object to scale; by default the button itself.</summary>
    [Authored]
    private SceneObject? _animationRoot;

    [Authored]
    private ButtonScaleAnimationPreset? _animationPreset;

    private bool _play;
    private float _timer;
    private float _initialScale = 1;

    public bool IsDownAndFocused => IsPressed && IsUnderPointer;

    protected override void OnWake()
    {
        _animationRoot ??= Object;
        // Only X is remembered, and OnFrame writes it to both X and Y, so the root should be
        // scaled evenly.
        _initialScale = _animationRoot.LocalScale.X;
    }

    /// <summary>
    /// Never starts without a preset, which lets OnFrame use the preset unchecked.
    /// </summary>
    public void Play() => _play = _animationPreset.Exists();

    public override void Pointer(PointerEvent e, PointerPhase phase)
    {
        base.Pointer(e, phase);
        if (!IsInteractable)
            return;
        if (_animateOnClickOnly ? phase == PointerPhase.Click : IsDownAndFocused)
            Play();
    }

    protected override void OnFrame()
    {
        if (!_play)
            return;
        float half = _animationPreset!.AnimationTime / 2;
        bool isHeld = IsDownAndFocused && !_animateOnClickOnly;
        // While held, the timer waits at the half, where the button is fully pressed. After
        // release it runs on to the end, and the preset's ping-pong curve plays backwards. With a
        // time of 0.16 the button holds at 0.08 and is released by 0.16.
        float limit = isHeld ? half : half * 2;
        _timer = Math.Min(_timer + Clock.Delta, limit);
        float part = half > 0 ? Math.Clamp(_animationPreset.ScaleCurve.Evaluate(_timer / half), 0, 1) : 0;
        if (!isHeld && _timer >= limit)
        {
            _play = false;
            _timer = part = 0;
        }
        // Part 0 gives the initial scale and part 1 the preset's: from 1 to 0.92, part 0.5 gives
        // 0.96.
        float scale = _initialScale + (_animationPreset.Scale - _initialScale) * part;
        _animationRoot!.LocalScale = new(scale, scale, 1);
    }
}

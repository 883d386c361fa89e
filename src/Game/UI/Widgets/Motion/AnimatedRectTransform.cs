/*
 * Moves, scales, resizes or fades one element from a start to a finish value, in a coroutine that
 * applies a blended value each frame. OnWake, OnStart, OnEnabled, a screen event or a button click
 * leads to Trigger if the configured start mode matches, and Trigger plays this component or the
 * whole group on its object. Play and PlayAll can also be called directly; they run SetUp first,
 * so they do not depend on OnWake. Play stops the previous coroutine, held in _animation, before
 * it starts another, so two never compete within one component.
 */
namespace Game.UI2;

/// <summary>
/// Animates the position, scale, opacity or size of an element between two values. All animations on one object can be
/// played together.
/// </summary>
public sealed class AnimatedRectTransform : Component
{
    public enum AnimationType
    {
        Offset,
        Scale,
        Fade,
        SizeDelta,
    }

    /// <summary>What starts the animation automatically.</summary>
    public enum AnimationStart
    {
        None,
        OnCreated,
        BeforeFirstFrame,
        OnActivated,
        OnEnableScreen,
        OnButtonClick,
    }

    public enum AnimationPlay
    {
        None,
        Play,
        PlayAll,
    }

    /// <summary>Fades only: with a lower opacity the element ignores pointer events.</summary>
    private const float Visible = 0.1f;

    [Authored]
    private AnimationType _animationType;

    /// <summary>Fades only: receives pointer events while it is visible.</summary>
    [Authored]
    private bool _blockRaycasts = true;

    /// <summary>Applies the start value before the animation begins.</summary>
    [Authored]
    private bool _initWithStartValues = true;

    /// <summary>For a fade, X is the opacity.</summary>
    [Authored]
    private Vector2 _start;

    [Authored]
    private Vector2 _finish;

    /// <summary>
    /// Seconds before each pass, so a looping animation waits again every time. With 0 or less
    /// there is no wait.
    /// </summary>
    [Authored]
    private float _delay;

    [Authored]
    private float _animationTime = 0.3f;

    [Authored]
    private Curve? _animationDefaultCurve;

    /// <summary>
    /// Applies to the delay as well as to the animation itself.
    /// </summary>
    [Authored]
    private bool _ignoreTimescale;

    [Authored]
    private bool _loop;

    [Authored]
    private AnimationStart _animationStart;

    /// <summary>
    /// Needed only for OnEnableScreen; without a screen that mode never triggers.
    /// </summary>
    [Authored]
    private AbstractScreen2? _animationScreen;

    [Authored]
    private Button? _animationButton;

    [Authored]
    private AnimationPlay _animationPlay;

    /// <summary>
    /// Filled by SetUp and empty until then.
    /// </summary>
    private readonly List<AnimatedRectTransform> _group = [];
    private UiRect _rectTransform = null!;
    /// <summary>
    /// Null when nothing has been started, after Stop, and after a pass that does not loop.
    /// </summary>
    private Coroutine? _animation;

    public AnimationType AnimType => _animationType;
    public CanvasGroup? CanvasGroup { get; private set; }

    protected override void OnWake()
    {
        SetUp();
        if (_animationStart == AnimationStart.OnCreated)
            Trigger();
        else if (_animationStart == AnimationStart.OnButtonClick)
            _animationButton.OrNull()?.Clicked.Add(Trigger);
        else if (_animationStart == AnimationStart.OnEnableScreen && _animationScreen.Exists())
            _animationScreen.OnEnableEvent += Trigger;
    }

    /// <summary>
    /// Looks up the components once, with _rectTransform as the mark that this is done. Play and
    /// Init call it too, since other code may use this component before its OnWake.
    /// </summary>
    private void SetUp()
    {
        if (_rectTransform != null)
            return;
        _rectTransform = Object.Get<UiRect>()!;
        CanvasGroup = Object.Get<CanvasGroup>();
        Object.GetAll(_group, Search.Here, true);
    }

    protected override void OnStart()
    {
        if (_animationStart == AnimationStart.BeforeFirstFrame)
            Trigger();
    }

    protected override void OnEnabled()
    {
        if (_animationStart == AnimationStart.OnActivated)
            Trigger();
    }

    protected override void OnDestroyed()
    {
        if (_animationScreen.Exists())
            _animationScreen.OnEnableEvent -= Trigger;
        _animationButton.OrNull()?.Clicked.Remove(Trigger);
    }

    private void Trigger()
    {
        if (_animationPlay == AnimationPlay.Play)
        {
            Init();
            Play();
        }
        else if (_animationPlay == AnimationPlay.PlayAll)
        {
            // All members take their start values before the first of them begins to play.
            InitAll();
            PlayAll();
        }
    }

    /// <param name="time">Duration in seconds; if negative, the configured one.</param>
    /// <param name="relativeOffset">For movements: starts at the current position.</param>
    public void Play(
        float time = -1,
        Curve? curve = null,
        bool backwards = false,
        Vector2? relativeOffset = null
    )
    {
        SetUp();
        Stop();
        // The coroutine is started only while the object is active in the tree. Otherwise the end
        // value is applied at once, which is _start when playing backwards.
        if (Object.IsActiveInTree)
            _animation = Run(
                Animate(
                    time < 0 ? _animationTime : time,
                    curve ?? _animationDefaultCurve,
                    backwards,
                    relativeOffset
                )
            );
        else
            Apply(backwards ? _start : _finish);
    }

    /// <returns>Waits until all animations have finished.</returns>
    public Wait PlayAll(
        float time = -1,
        Curve? curve = null,
        bool backwards = false,
        Vector2? relativeOffset = null
    )
    {
        SetUp();
        // A negative time is passed on as it is, so each member then uses its own configured
        // duration; the same goes for a null curve.
        foreach (AnimatedRectTransform member in _group)
            member.Play(time, curve, backwards, relativeOffset);
        return Wait.Seconds(time < 0 ? _animationTime : time);
    }

    public Wait PlayAllBackwards() => PlayAll(backwards: true);

    public void PlayAllDefault() => PlayAll();

    public void PlayAllBackwardsDefault() => PlayAllBackwards();

    public void Init()
    {
        SetUp();
        Stop();
        // Without this option, the element is only stopped and keeps its current state.
        if (_initWithStartValues)
            Apply(_start);
    }

    public void InitAll()
    {
        SetUp();
        foreach (AnimatedRectTransform member in _group)
            member.Init();
    }

    /// <summary>
    /// Leaves the element at the value that was applied last, without jumping to either end.
    /// </summary>
    public void Stop()
    {
        _animation?.Stop();
        _animation = null;
    }

    public void StopAll()
    {
        foreach (AnimatedRectTransform member in _group)
            member.Stop();
    }

    public void SetStart(Vector2 value) => _start = value;

    public void SetFinish(Vector2 value) => _finish = value;

    private IEnumerator<Wait> Animate(float time, Curve? curve, bool backwards, Vector2? relativeOffset)
    {
        // A curve without keys counts as no curve, which makes the blend linear.
        if (curve is { Keys.Count: 0 })
            curve = null;
        // The range is worked out anew on each pass, so values from SetStart and SetFinish take
        // effect with the next pass of a loop.
        do
        {
            Vector2 from = backwards ? _finish : _start,
                to = backwards ? _start : _finish;
            // A relative move uses neither _finish nor the direction: it ends at the current
            // position plus the offset and begins _start away from that end. At (10, 0), with an
            // offset of (100, 0) and a _start of (-100, 0), it runs from (10, 0) to (110, 0).
            if (relativeOffset is { } way && _animationType == AnimationType.Offset)
            {
                to = _rectTransform.AnchoredPosition + way;
                from = to + _start;
            }
            // Comes before the delay, so that the element waits at its start value. Without the
            // option it stays as it is until the first blend.
            if (_initWithStartValues)
                Apply(from);
            if (_delay > 0)
                yield return _ignoreTimescale ? Wait.RealSeconds(_delay) : Wait.Seconds(_delay);
            // A time of 0 skips the loop, and with it the division by time.
            for (float passed = 0; passed < time; passed += _ignoreTimescale ? Clock.RealDelta : Clock.Delta)
            {
                Apply(Blend(passed / time));
                yield return Wait.Frame;
            }
            // The loop stops short of the full time, for example at 0.29 of 0.3 s, so the last
            // value is applied separately.
            Apply(Blend(1));
            // Keeps at least one pause in each pass. With no delay and a time of 0, the loop would
            // otherwise spin forever within one frame.
            if (_loop)
                yield return Wait.Frame;

            // The clamp cuts off curve values below 0 or above 1, so the result never leaves the
            // range between from and to.
            Vector2 Blend(float part) =>
                Vector2.Lerp(from, to, Math.Clamp(curve?.Evaluate(part) ?? part, 0, 1));
        } while (_loop);
        _animation = null;
    }

    private void Apply(Vector2 value)
    {
        // An invalid number is reported and dropped, and the element keeps its previous value.
        if (float.IsNaN(value.X) || float.IsNaN(value.Y))
        {
            Logger.LogWarning("[AnimatedRectTransform] Value is NaN");
            return;
        }
        switch (_animationType)
        {
            case AnimationType.Offset:
                _rectTransform.AnchoredPosition = value;
                break;
            case AnimationType.Scale:
                Object.LocalScale = new(value, 1);
                break;
            case AnimationType.SizeDelta:
                _rectTransform.SizeDelta = value;
                break;
            case AnimationType.Fade when CanvasGroup.Exists():
                CanvasGroup.Alpha = value.X;
                // Pointer events need an opacity above 0.1, so exactly 0.1 still counts as hidden.
                // With _blockRaycasts off, a fade turns them off at any opacity.
                CanvasGroup.Blocks = _blockRaycasts && value.X > Visible;
                break;
            case AnimationType.Fade:
                Logger.LogError("[AnimatedRectTransform] No Canvas Group found for fade animation");
                break;
        }
    }
}

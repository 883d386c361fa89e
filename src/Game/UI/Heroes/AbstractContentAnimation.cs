/*
 * Drives the panel animators by trigger names and times the later steps with coroutines.
 * RunScreenAnimation plays the entrance, MoveRightContent fades panels out after an upgrade,
 * PlayAbilityAnimation presents the marked abilities and brings in the next panel, and
 * MoveLeftContent cancels what is pending and restores the panels. Subclasses supply the content
 * refresh and the signal for the return.
 */
namespace Game.UI2;

/// <summary>
/// Animates the panels of a hero or weapon screen: they slide in when it opens, move aside for an upgrade, and return.
/// After an upgrade the abilities are highlighted one by one. Panels that a screen doesn't have may be null.
/// </summary>
public abstract class AbstractContentAnimation : Component
{
    /// <summary>
    /// Alpha at or below which a panel counts as faded out; the margin accepts a fade that has not
    /// quite reached 0.
    /// </summary>
    private const float Invisible = 0.1f;
    /// <summary>
    /// Seconds a pop-up stays open before it starts to shrink.
    /// </summary>
    private const float ShrinkAfter = 2;
    /// <summary>
    /// Seconds from the start of shrinking until the pop-up is hidden, which is 3 seconds after it
    /// opened.
    /// </summary>
    private const float HideAfter = 1;
    /// <summary>
    /// Seconds between the start of the return and the content refresh.
    /// </summary>
    private const float BackTime = 1.5f;

    private static readonly int FlipAbilityArrow = Animator.Id("flipAbilityArrow");

    [Authored]
    private Animator _contentAnimator = null!;

    [Authored]
    private Animator _rightPanelAnimator = null!;

    [Authored]
    private Animator _leftPanelAnimator = null!;

    [Authored]
    private Animator _centralPanelAnimator = null!;

    [Authored]
    private Animator? _updatePanelAnimator;

    [Authored]
    private Animator? _centralPanelButtonAnimator;

    [Authored]
    private Animator? _nextPanelAnimator;

    [Authored]
    private Animator? _progressPanelAnimator;

    [Authored]
    private Animator? _abilityArrow1Animator;

    [Authored]
    private Animator? _abilityArrow2Animator;

    /// <summary>Shown while the arrow is flipped.</summary>
    [Authored]
    private Image? _firstAbilityUpdate;

    [Authored]
    private Image? _secondAbilityUpdate;

    [Authored]
    private SceneObject? _markButton1;

    [Authored]
    private SceneObject? _markButton2;

    [Authored]
    private SceneObject? _abilityPopUp1;

    [Authored]
    private SceneObject? _abilityPopUp2;

    [Authored]
    private AudioClipPlayer? _audioAbilityPopup;

    [Authored]
    private float _delayBeforeFirstAbility = 2;

    /// <summary>
    /// Counted from the first pop-up, not from the start of the sequence. Below ShrinkAfter +
    /// HideAfter, 3 seconds, the two pop-ups would overlap.
    /// </summary>
    [Authored]
    private float _delayBeforeSecondAbility = 4;

    /// <summary>
    /// Added on top of the delays of the marked abilities.
    /// </summary>
    [Authored]
    private float _delayBeforeNextButton = 2;

    /// <summary>Prevents the slide-in animation when the screen only refreshes its content.</summary>
    private bool _blockScreenUpdate;

    /// <summary>Refreshes the screen after an upgrade.</summary>
    protected abstract void UpdateScreen();

    /// <summary>
    /// Called as soon as the return starts, before the delayed refresh by UpdateScreen.
    /// </summary>
    protected abstract void RaiseMoveLeft();

    public void ContentAnimatorTrigger(string name) => Trigger(_contentAnimator, name);

    public void RightPanelAnimatorTrigger(string name) => Trigger(_rightPanelAnimator, name);

    public void LeftPanelAnimatorTrigger(string name) => Trigger(_leftPanelAnimator, name);

    public void CentralPanelAnimatorTrigger(string name) => Trigger(_centralPanelAnimator, name);

    public void UpdatePanelAnimatorTrigger(string name) => Trigger(_updatePanelAnimator, name);

    public void ProgressPanelAnimatorTrigger(string name) => Trigger(_progressPanelAnimator, name);

    public void CentralPanelButtonAnimatorTrigger(string name) => Trigger(_centralPanelButtonAnimator, name);

    public void NextPanelAnimatorTrigger(string name) => Trigger(_nextPanelAnimator, name);

    /// <summary>
    /// The name has to match a trigger of the animator; a panel without an animator is skipped.
    /// </summary>
    private static void Trigger(Animator? animator, string name) =>
        animator.OrNull()?.Trigger(Animator.Id(name));

    public void AbilityArrow1AnimatorTrigger(bool flip) =>
        Flip(_abilityArrow1Animator, _firstAbilityUpdate, flip);

    public void AbilityArrow2AnimatorTrigger(bool flip) =>
        Flip(_abilityArrow2Animator, _secondAbilityUpdate, flip);

    private static void Flip(Animator? arrow, Image? sign, bool flip)
    {
        // Unlike a trigger, this value stays set, so each flip to true needs a later call with
        // false.
        arrow.OrNull()?.Set(FlipAbilityArrow, flip);
        if (sign.Exists())
            sign.IsEnabled = flip;
    }

    /// <summary>
    /// The action runs once after the wait; if the coroutine is stopped earlier, it doesn't run.
    /// </summary>
    public static IEnumerator<Wait> DelaySeconds(float seconds, Action action)
    {
        yield return Wait.Seconds(seconds);
        action();
    }

    public void RunScreenAnimation()
    {
        if (_blockScreenUpdate)
            return;
        LeftPanelAnimatorTrigger("movePanelRight");
        RightPanelAnimatorTrigger("movePanelLeft");
        CentralPanelAnimatorTrigger("movePanelCentral");
        ContentAnimatorTrigger("showPanelAll");
    }

    /// <summary>Called when the upgrade has been bought.</summary>
    public void MoveRightContent()
    {
        // Once the update panel has faded, a repeated call doesn't fire the triggers again.
        if (IsFaded(_updatePanelAnimator))
            return;
        ContentAnimatorTrigger("movePanelContentRight");
        RightPanelAnimatorTrigger("fadePanelUpdate");
        CentralPanelButtonAnimatorTrigger("fadePanelUpdate");
        UpdatePanelAnimatorTrigger("fadePanelUpdate");
    }

    /// <summary>Called when the player closes the result of the upgrade.</summary>
    public void MoveLeftContent()
    {
        // Has to come before the Run below, or it would cancel the refresh too. It drops pop-ups
        // and the next-panel trigger that are still waiting.
        StopTasks();
        // Stopping the coroutines leaves an open pop-up visible.
        UiElements.Show(_abilityPopUp1, false);
        UiElements.Show(_abilityPopUp2, false);
        if (IsFaded(_nextPanelAnimator))
            return;
        ContentAnimatorTrigger("movePanelContentLeft");
        CentralPanelButtonAnimatorTrigger("showPanel");
        RightPanelAnimatorTrigger("showPanel");
        NextPanelAnimatorTrigger("fadePanelUpdate");
        ProgressPanelAnimatorTrigger("showPanel");
        // A stopped pop-up coroutine doesn't reach its final flip, so the arrows are reset here.
        AbilityArrow1AnimatorTrigger(false);
        AbilityArrow2AnimatorTrigger(false);
        Run(DelaySeconds(BackTime, () =>
            {
                // The flag covers only RunScreenAnimation calls made during UpdateScreen itself; a
                // call deferred to later would still slide the panels in.
                _blockScreenUpdate = true;
                UpdateScreen();
                _blockScreenUpdate = false;
            }));
        RaiseMoveLeft();
    }

    /// <summary>Whether the panel is missing or almost transparent; the latter is then hidden completely.</summary>
    private static bool IsFaded(Animator? panel)
    {
        if (!panel.Exists())
            return true;
        // A panel without a CanvasGroup counts as visible. An alpha of 0.05 is set to 0 and
        // reported as faded, while 0.4 is left alone.
        if (panel.Object.Get<CanvasGroup>() is not { Alpha: <= Invisible } group)
            return false;
        group.Alpha = 0;
        return true;
    }

    public void PlayAbilityAnimation()
    {
        Run(DelaySeconds(_delayBeforeFirstAbility, ShowFirstAbility));
        // The marks are read now, not when the pop-ups open. With both shown and the default
        // delays, the next panel appears after 2 + 2 + 4 = 8 seconds; with neither, after 2.
        float delay =
            _delayBeforeNextButton
            + (IsShown(_markButton1) ? _delayBeforeFirstAbility : 0)
            + (IsShown(_markButton2) ? _delayBeforeSecondAbility : 0);
        Run(DelaySeconds(delay, () => NextPanelAnimatorTrigger("showPanel")));
    }

    private static bool IsShown(SceneObject? mark) => mark is { IsActiveInTree: true };

    private void ShowFirstAbility()
    {
        if (!IsShown(_markButton1))
            return;
        Present(_markButton1!, _abilityPopUp1!, AbilityArrow1AnimatorTrigger);
        Run(DelaySeconds(_delayBeforeSecondAbility, () =>
            {
                // Checked only after the wait, since the mark may have changed in the meantime.
                if (IsShown(_markButton2))
                    Present(_markButton2!, _abilityPopUp2!, AbilityArrow2AnimatorTrigger);
            }));
    }

    private void Present(SceneObject mark, SceneObject popUp, Action<bool> flip)
    {
        _audioAbilityPopup.OrNull()?.Play();
        flip(true);
        Run(AbilityButtonAnimation(mark, popUp, flip));
    }

    /// <summary>
    /// A missing Animator only drops the movement; the waits and the closing action run all the
    /// same.
    /// </summary>
    public static IEnumerator<Wait> AbilityButtonAnimation(
        SceneObject mark,
        SceneObject popUp,
        Action<bool> action
    )
    {
        popUp.IsActive = true;
        mark.Get<Animator>()?.Play("Mark");
        yield return Wait.Seconds(ShrinkAfter);
        popUp.Get<Animator>()?.Play("AnimationReduce");
        yield return Wait.Seconds(HideAfter);
        action(false);
        popUp.IsActive = false;
    }
}

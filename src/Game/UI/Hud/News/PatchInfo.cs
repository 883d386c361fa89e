/*
 * Queues the badge ids that ClientManager reports and lets one coroutine, Show, work them off:
 * each known badge is held at its start position, then hidden while it slides by _fadeOffset.
 * ShowPatch starts Show only if none is running, so the started and ended events enclose a whole
 * run of badges, not a single one. Init has to come first, because it records the positions and
 * subscribes. Refresh cuts a run short and empties the queue. The kill sound is a separate path
 * from the battle's kill trigger to OnKill and shares only _isGameOver with the badges.
 */
using KNet;

namespace Game.UI.GameScreenComponents;

/// <summary>Shows the badges that the player earns, one after another, and plays kill sounds.</summary>
public sealed class PatchInfo : GameScreenComponent
{
    [Authored]
    private Vector2 _fadeOffset;

    [Authored]
    private Image _patchIcon = null!;

    [Authored]
    private Image _iconCount = null!;

    [Authored]
    private Image _patchIconBack = null!;

    [Authored]
    private Text _patchInfoLabel = null!;

    [Authored]
    private float _showPatchTimeNormal = 1.6f;

    /// <summary>Used while more badges are waiting.</summary>
    [Authored]
    private float _showPatchTimeFast = 0.8f;

    [Authored]
    private float _hidePatchTimeNormal = 0.25f;

    [Authored]
    private float _hidePatchTimeFast = 0.12f;

    [Authored]
    private AudioClipPlayer? _audioPlayer;

    [Authored]
    private AudioClipPlayer? _killAudioPlayer;

    [Authored]
    private float _offsetSmoothTime = 0.2f;

    [Authored]
    private float _offsetSmoothMaxSpeed = 1000;

    /// <summary>The badge moves aside while this is shown.</summary>
    [Authored]
    private KillStreakInfo? _killStreakInfo;

    [Authored]
    private Vector2 _killStreakOffset;

    /// <summary>
    /// Badges still waiting, oldest first. The one on display has already been taken out, so a
    /// count above 0 means that another follows.
    /// </summary>
    private readonly List<PatchId> _patches = [];
    private CustomCanvasGroup _customCanvasGroup = null!;
    private UiRect _rectTransform = null!;
    private Vector2 _startPosition;
    private Vector2 _endPosition;
    /// <summary>
    /// Resting place that UpdateComponent steers to, with _killStreakOffset added while a kill
    /// streak is shown.
    /// </summary>
    private Vector2 _normalPos;
    private Vector2 _offsetSmoothVelocity;
    private bool _isShowing;
    private bool _isGameOver;
    private bool _killStreakShowing;
    /// <summary>
    /// True from a successful start of the kill sound until its end event; kills in between stay
    /// silent.
    /// </summary>
    private bool _killAudioPlayerActive;

    public override void Init()
    {
        _rectTransform = Object.Get<UiRect>()!;
        _customCanvasGroup = Object.Get<CustomCanvasGroup>()!;
        ClientManager.Instance.OnPatchRecieved += ShowPatch;
        _startPosition = _normalPos = _rectTransform.AnchoredPosition;
        // The slide is relative to the authored place: a start of (0, 100) and a fade offset of
        // (0, 50) end at (0, 150).
        _endPosition = _startPosition + _fadeOffset;
        if (_killStreakInfo.Exists())
        {
            _killStreakInfo.OnShowStarted += _ => _killStreakShowing = true;
            _killStreakInfo.OnShowEnded += _ => _killStreakShowing = false;
        }
        if (_killAudioPlayer.Exists())
            _killAudioPlayer.OnPlayEndEvent += () => _killAudioPlayerActive = false;
        _customCanvasGroup.SetActive(false, true, false);
    }

    protected override void OnDestroyed()
    {
        // The manager may be destroyed before this component; then there is nothing left to
        // unsubscribe from.
        if (ClientManager.Instance.Exists())
            ClientManager.Instance.OnPatchRecieved -= ShowPatch;
    }

    public void Refresh(bool immediately)
    {
        StopTasks();
        // A run that is cut off never reaches its own last lines, so the event and the flag are
        // handled here. Otherwise listeners would wait for an end, and ShowPatch would start no
        // new run.
        RaiseShowEnded();
        _isShowing = _isGameOver = false;
        _patches.Clear();
        _customCanvasGroup.SetActive(false, immediately);
        _rectTransform.AnchoredPosition = _startPosition;
    }

    public override void OnScreenEnable(Character? target)
    {
        Refresh(true);
        if (BattleManager.Instance.OrNull()?.KillTrigger.OrNull() is not { } trigger)
            return;
        // Removing first keeps a single subscription when the screen is enabled repeatedly;
        // removing an absent handler does nothing.
        trigger.OnTrigger -= OnKill;
        trigger.OnTrigger += OnKill;
    }

    public override void OnGameOver()
    {
        Refresh(false);
        // Must follow Refresh, which clears this flag.
        _isGameOver = true;
    }

    public override void UpdateComponent(Character? target, bool immediately)
    {
        Vector2 to = _killStreakShowing ? _normalPos + _killStreakOffset : _normalPos;
        _rectTransform.AnchoredPosition =
            _offsetSmoothTime > 0
                ? Ease.Damp(
                    _rectTransform.AnchoredPosition,
                    to,
                    ref _offsetSmoothVelocity,
                    _offsetSmoothTime,
                    _offsetSmoothMaxSpeed,
                    Clock.Delta
                )
                : to;
    }

    /// <summary>
    /// After the game is over, ids are still queued but start no run; the next Refresh drops them.
    /// </summary>
    public void ShowPatch(PatchId id)
    {
        if (BattleManager.IsTutorial)
            return;
        _patches.Add(id);
        if (!_isShowing && !_isGameOver)
            Run(Show());
    }

    private IEnumerator<Wait> Show()
    {
        _isShowing = true;
        RaiseShowStarted();
        while (_patches.Count > 0)
        {
            // Taken out before it is shown, so that Choose counts only the badges behind it.
            PatchId id = _patches[0];
            _patches.RemoveAt(0);
            if (!SetContent(id))
                continue;
            // The previous badge has left the plate at _endPosition.
            _rectTransform.AnchoredPosition = _startPosition;
            _customCanvasGroup.SetActive(true, false, false);
            _audioPlayer.OrNull()?.Play();
            // The limit is read again each frame, so a new arrival shortens the badge on display:
            // with 1.6 and 0.8 seconds, one shown for 1 second ends as soon as another is queued.
            for (
                float timer = 0;
                timer < Choose(_showPatchTimeFast, _showPatchTimeNormal);
                timer += Clock.Delta
            )
                yield return Wait.Frame;
            _customCanvasGroup.SetActive(false, false, false);
            // The duration can change midway here too. After 0.1 of 0.25 seconds the badge has
            // gone 0.4 of the way; the clamp stops a long frame at the end position. A duration of
            // 0 skips the loop, so nothing is divided by it.
            for (float timer = 0, time; timer < (time = Choose(_hidePatchTimeFast, _hidePatchTimeNormal)); )
            {
                yield return Wait.Frame;
                timer += Clock.Delta;
                _rectTransform.AnchoredPosition = Vector2.Lerp(
                    _startPosition,
                    _endPosition,
                    Math.Clamp(timer / time, 0, 1)
                );
            }
        }
        // There is no yield between the last look at the queue and this line, so no badge can
        // arrive unnoticed in between.
        _isShowing = false;
        RaiseShowEnded();

        float Choose(float fast, float normal) => _patches.Count > 0 ? fast : normal;
    }

    /// <returns>False for an unknown badge.</returns>
    private bool SetContent(PatchId id)
    {
        if (PatchesConfig.Instance.GetPatchForBattle(id) is not { } patch)
            return false;
        _patchInfoLabel.Value = patch.localizedName;
        _patchIcon.Sprite = patch.patchData.PatchIcon;
        _patchIconBack.Sprite = patch.patchData.patchIconBack;
        // A badge without a count icon hides the object instead of keeping the previous badge's
        // picture.
        _iconCount.Object.IsActive = patch.patchData.IconCount.Exists();
        _iconCount.Sprite = patch.patchData.IconCount;
        return true;
    }

    private void OnKill(AbstractTriggerMessage msg)
    {
        // The cast throws for any other message type, so this handler may only be attached to a
        // kill trigger.
        TriggerKillComponent.TriggerKillMessage kill = (TriggerKillComponent.TriggerKillMessage)msg;
        if (_isGameOver || _killAudioPlayerActive || kill.killstreak == 0 || !KillStreakInfo.IsOwnKill(kill))
            return;
        // If playback doesn't start, no end event would reset the flag.
        _killAudioPlayerActive = _killAudioPlayer.OrNull()?.Play() != null;
    }
}

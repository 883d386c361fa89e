/*
 * Shows one panel for kill streaks and assists, driven by the battle's kill and assist triggers.
 * Show decides by the current state how a new message enters: it starts the whole animation, swaps
 * the content during the entrance, or pulses a panel that is already in place. Appear and Pulse
 * both end in StayAndLeave, and a new message stops the running coroutine before starting another.
 * The start and end events tell listeners such as BattleLog when to make room.
 */
using KNet;

namespace Game.UI.GameScreenComponents;

/// <summary>Shows the player's kill streaks and assists.</summary>
public sealed class KillStreakInfo : GameScreenComponent
{
    public struct KillStreakElement
    {
        public Sprite? image;
        public Sprite? backImage;

        /// <summary>Text key.</summary>
        public string text;

        /// <summary>Replaces the default sound.</summary>
        public AudioClipPlayer? audioPlayer;
    }

    /// <summary>
    /// The usual course is Idle, Appearance, Stay, Disappearance and Idle again. A message that
    /// arrives during Stay or Update leads to Update and then back to Stay.
    /// </summary>
    public enum InfoState
    {
        Idle,
        Appearance,
        Stay,
        Disappearance,

        /// <summary>Pulses when the text is updated.</summary>
        Update,
    }

    private CustomCanvasGroup _customCanvasGroup = null!;

    /// <summary>
    /// Added to the authored position to get the place where the panel stays.
    /// </summary>
    [Authored]
    private Vector2 _moveOffset;

    /// <summary>
    /// Added to the authored scale to get the peak of the pulse.
    /// </summary>
    [Authored]
    private Vector3 _scaleOffset;

    [Authored]
    private Image _image = null!;

    [Authored]
    private Image _imageBack = null!;

    [Authored]
    private Text _textLabel = null!;

    /// <summary>
    /// Seconds at full visibility. A pulse starts this time again.
    /// </summary>
    [Authored]
    private float _showTime = 1.5f;

    [Authored]
    private float _timeIn = 0.2f;

    [Authored]
    private Curve _curveIn = new();

    [Authored]
    private float _timeOut = 0.2f;

    [Authored]
    private float _timeScaleIn = 0.08f;

    [Authored]
    private float _timeScaleOut = 0.12f;

    /// <summary>Indexed by the number of kills in a row, starting with one.</summary>
    [Authored]
    private KillStreakElement[] _killsElements = [];

    [Authored]
    private KillStreakElement _assistElement;

    [Authored]
    private AudioClipPlayer? _audioPlayer;

    [Authored]
    private Sparks? _sparks;

    private UiRect _rectTransform = null!;
    private Vector2 _startPosition;
    private Vector2 _endPosition;
    private Vector3 _startScale;
    private Vector3 _endScale;
    private bool _isGameOver;
    private InfoState _infoState;

    /// <summary>
    /// Reads the authored position and scale, so it must run before Refresh, which restores them,
    /// and before any animation changes them.
    /// </summary>
    public override void Init()
    {
        _rectTransform = Object.Get<UiRect>()!;
        _customCanvasGroup = Object.Get<CustomCanvasGroup>()!;
        _startPosition = _rectTransform.AnchoredPosition;
        _endPosition = _startPosition + _moveOffset;
        _startScale = Object.LocalScale;
        _endScale = _startScale + _scaleOffset;
    }

    public override void OnScreenEnable(Character? target)
    {
        Refresh(true);
        if (BattleManager.Instance.OrNull() is not { } battle)
            return;
        if (battle.KillTrigger.Exists())
        {
            // Removing the handler first keeps it subscribed once, however often the screen is
            // enabled.
            battle.KillTrigger.OnTrigger -= OnKill;
            battle.KillTrigger.OnTrigger += OnKill;
        }
        if (battle.AssistTrigger.Exists())
        {
            battle.AssistTrigger.OnTrigger -= OnAssist;
            battle.AssistTrigger.OnTrigger += OnAssist;
        }
    }

    public override void OnGameOver()
    {
        Refresh(false);
        // Must follow Refresh, which clears the flag.
        _isGameOver = true;
    }

    /// <summary>
    /// Returns the panel to its initial state and accepts messages again.
    /// </summary>
    public void Refresh(bool immediately)
    {
        StopTasks();
        // The stopped coroutine can no longer raise this itself, and BattleLog would keep its
        // offset. It is raised even if nothing was showing.
        RaiseShowEnded();
        _infoState = InfoState.Idle;
        _isGameOver = false;
        _customCanvasGroup.SetActive(false, immediately, check: !immediately);
        _rectTransform.AnchoredPosition = _startPosition;
        Object.LocalScale = _startScale;
    }

    private void OnKill(AbstractTriggerMessage msg) => OnKill((TriggerKillComponent.TriggerKillMessage)msg);

    /// <summary>
    /// Picks the element for the streak; longer streaks keep the last one. With three elements, a
    /// streak of 1 gives index 0, and a streak of 5 gives min(5, 3) - 1 = 2. IsOwnKill has to come
    /// before the team check, because it makes sure that the victim exists.
    /// </summary>
    public void OnKill(TriggerKillComponent.TriggerKillMessage msg)
    {
        if (
            !_isGameOver
            && msg.killstreak > 0
            && _killsElements.Length > 0
            && IsOwnKill(msg)
            && msg.victim!.GetTeamId() != TeamId.ZOMBIE
        )
            Show(_killsElements[Math.Min(msg.killstreak, _killsElements.Length) - 1]);
    }

    /// <summary>Whether the local player killed an enemy outside the tutorial.</summary>
    internal static bool IsOwnKill(TriggerKillComponent.TriggerKillMessage msg) =>
        msg.damageDealer.character.OrNull() is { } dealer
        && dealer == BattleManager.Instance.LocalCharacter
        && !BattleManager.IsTutorial
        && msg.victim.Exists()
        && msg.victim.GetTeamId() != dealer.GetTeamId();

    private void OnAssist(AbstractTriggerMessage msg) => OnAssist();

    /// <summary>
    /// Shares the panel with kills, so an assist can replace the text of a streak and the reverse.
    /// </summary>
    public void OnAssist()
    {
        if (!_isGameOver && !BattleManager.IsTutorial)
            Show(_assistElement);
    }

    private void Show(KillStreakElement element)
    {
        switch (_infoState)
        {
            case InfoState.Appearance:
                // The entrance goes on undisturbed. Only text and images change, without another
                // sound or sparks.
                SetContent(element);
                break;
            case InfoState.Stay or InfoState.Update:
                // Stops the wait for the exit, so the panel stays in place and its time starts
                // anew.
                StopTasks();
                Run(Pulse(element));
                break;
            default:
                // Reached from Idle and also from Disappearance, where the exit is cut short and
                // the entrance starts from the beginning.
                StopTasks();
                Run(Appear(element));
                break;
        }
    }

    private void SetContent(KillStreakElement element)
    {
        _textLabel.Value = TextsManager.GetText(element.text);
        _image.Sprite = element.image;
        _imageBack.Sprite = element.backImage;
    }

    /// <summary>
    /// The element's own sound takes precedence over the default one.
    /// </summary>
    private void Cheer(KillStreakElement element)
    {
        (element.audioPlayer.OrNull() ?? _audioPlayer.OrNull())?.Play();
        _sparks.OrNull()?.Play();
    }

    private IEnumerator<Wait> Appear(KillStreakElement element)
    {
        // If an exit was interrupted, listeners get this a second time without an end event in
        // between.
        RaiseShowStarted();
        _infoState = InfoState.Appearance;
        SetContent(element);
        // The interrupted animation may have left the panel between two positions or scales.
        Object.LocalScale = _startScale;
        _rectTransform.AnchoredPosition = _startPosition;
        _customCanvasGroup.SetActive(true, false, false);
        Cheer(element);
        for (float timer = 0; timer < _timeIn; )
        {
            yield return Wait.Frame;
            timer += Clock.Delta;
            float part = _curveIn.Evaluate(Math.Clamp(timer / _timeIn, 0, 1));
            _rectTransform.AnchoredPosition = Vector2.Lerp(_startPosition, _endPosition, part);
        }
        yield return Wait.For(StayAndLeave());
    }

    /// <summary>
    /// The common ending of Appear and Pulse. It expects the panel at its end position, where the
    /// exit starts.
    /// </summary>
    private IEnumerator<Wait> StayAndLeave()
    {
        _infoState = InfoState.Stay;
        yield return Wait.Seconds(_showTime);
        // Set before the fade, so that a message arriving from now on starts a new entrance
        // instead of a pulse on a vanishing panel.
        _infoState = InfoState.Disappearance;
        _customCanvasGroup.SetActive(false, false, false);
        for (float timer = 0; timer < _timeOut; )
        {
            yield return Wait.Frame;
            timer += Clock.Delta;
            _rectTransform.AnchoredPosition = Vector2.Lerp(
                _endPosition,
                _startPosition,
                Math.Clamp(timer / _timeOut, 0, 1)
            );
        }
        _infoState = InfoState.Idle;
        // Raised after the exit, so BattleLog doesn't move back while the panel is still leaving.
        RaiseShowEnded();
    }

    private IEnumerator<Wait> Pulse(KillStreakElement element)
    {
        _infoState = InfoState.Update;
        Cheer(element);
        // The old content stays while the panel grows and is replaced at the peak. With the
        // default times, that is after about 0.08 of 0.2 seconds.
        yield return Wait.For(Scale(_startScale, _endScale, _timeScaleIn));
        SetContent(element);
        yield return Wait.For(Scale(_endScale, _startScale, _timeScaleOut));
        yield return Wait.For(StayAndLeave());
    }

    private IEnumerator<Wait> Scale(Vector3 from, Vector3 to, float time)
    {
        for (float timer = 0; timer < time; )
        {
            yield return Wait.Frame;
            timer += Clock.Delta;
            // The clamp makes the last step land exactly on the target scale, even if a long frame
            // overshoots the time.
            Object.LocalScale = Vector3.Lerp(from, to, Math.Clamp(timer / time, 0, 1));
        }
    }
}

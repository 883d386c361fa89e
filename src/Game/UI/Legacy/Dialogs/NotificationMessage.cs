using Game.Meta;

namespace Game.UI;

/// <summary>
/// A banner with a question that slides in, and out again when it is answered or has expired. Questions are
/// queued, and wait until a match has ended. For a squad invitation the banner can list the members.
/// </summary>
public sealed partial class NotificationMessage : Component
{
    public struct Message
    {
        /// <summary>Localization key.</summary>
        public string message;
        public Action? accpetAction;
        public Action? refuseAction;

        /// <summary>UTC.</summary>
        public DateTime messageEndTime;

        /// <summary>
        /// A new message replaces a queued one with the same key. Messages without a key are never replaced.
        /// </summary>
        public string? key;
        public GroupInfo? groupInfo;
    }

    [Authored]
    private Canvas _canvas = null!;

    [Authored]
    private Raycaster _raycster = null!;

    /// <summary>Offset from the visible to the hidden position.</summary>
    [Authored]
    private Vector2 _offset;

    [Authored]
    private float _timeIn = 0.3f;

    [Authored]
    private float _timeOut = 0.3f;

    [Authored]
    private Curve _curveIn = Curve.Linear(0, 0, 1, 1);

    [Authored]
    private Curve _curveOut = Curve.Linear(0, 0, 1, 1);

    [Authored]
    private Text _messageLabel = null!;

    [Authored]
    private Button _buttonAccept = null!;

    [Authored]
    private Button _buttonRefuse = null!;

    private readonly List<Message> _messages = [];
    private Message _currentMessage;
    private bool _inProgress;
    private Vector2 _startPosition;
    private Vector2 _endPosition;
    private UiRect _rectTransform = null!;

    public Canvas Canvas => _canvas;

    protected override void OnWake()
    {
        _buttonAccept.Clicked.Add(OnAccept);
        _buttonRefuse.Clicked.Add(OnRefuse);
        _groupInfoButton.Clicked.Add(OnGroupInfo);
        LetAnswer(false);
        _rectTransform = Object.Get<UiRect>()!;
        _startPosition = _rectTransform.AnchoredPosition;
        _endPosition = _startPosition - _offset;
        _groupInfoStartPosition = _groupInfoRoot.AnchoredPosition;
        _groupInfoEndPosition = _groupInfoStartPosition - _groupInfoOffset;
        Account.OnPlayerIdChanged += Forget;
    }

    protected override void OnDestroyed() => Account.OnPlayerIdChanged -= Forget;

    protected override void OnFrame() => TryToShowMessage();

    public void AddMessage(Message message)
    {
        if (message.key != null && message.key == _currentMessage.key)
            return;
        int same = message.key == null ? -1 : _messages.FindIndex(waiting => waiting.key == message.key);
        if (same >= 0)
            _messages[same] = message;
        else
            _messages.Add(message);
        TryToShowMessage();
    }

    public void TryToShowMessage()
    {
        while (!_inProgress && _messages.Count > 0 && !ClientManager.Instance.IsPlayingOnlineMatch())
        {
            Message next = _messages[0];
            _messages.RemoveAt(0);
            if (Clock.Utc.UtcDateTime < next.messageEndTime)
                Run(ShowMessage(next));
        }
    }

    public void OnAccept() => Answer(_currentMessage.accpetAction);

    public void OnRefuse() => Answer(_currentMessage.refuseAction);

    private void Answer(Action? action)
    {
        StopTasks();
        action?.Invoke();
        _currentMessage = default;
        Run(HideMessage());
    }

    /// <summary>Discards all messages, because they were meant for another account.</summary>
    private void Forget()
    {
        StopTasks();
        _canvas.IsEnabled = _raycster.IsEnabled = _inProgress = _groupInfoEnabled = false;
        _rectTransform.AnchoredPosition = _startPosition;
        _groupInfoRoot.AnchoredPosition = _groupInfoStartPosition;
        _messages.Clear();
        _currentMessage = default;
    }

    private void LetAnswer(bool may) =>
        _buttonAccept.IsInteractable = _buttonRefuse.IsInteractable = _groupInfoButton.IsInteractable = may;

    private IEnumerator<Wait> ShowMessage(Message message)
    {
        _inProgress = _canvas.IsEnabled = _raycster.IsEnabled = true;
        LetAnswer(false);
        SetupGroupInfo(message.groupInfo);
        _currentMessage = message;
        _messageLabel.Value = TextsManager.GetText(message.message);
        float life = (float)(message.messageEndTime - Clock.Utc.UtcDateTime).TotalSeconds;
        if (_timeIn > 0)
            yield return Wait.For(Slide(_rectTransform, _startPosition, _endPosition, _curveIn, _timeIn));
        LetAnswer(true);
        yield return Wait.Seconds(life);
        yield return Wait.For(HideMessage());
    }

    private IEnumerator<Wait> HideMessage()
    {
        _inProgress = _canvas.IsEnabled = _raycster.IsEnabled = true;
        LetAnswer(false);
        FoldGroupInfo();
        yield return Wait.For(Slide(_rectTransform, _endPosition, _startPosition, _curveOut, _timeOut));
        _canvas.IsEnabled = _raycster.IsEnabled = _inProgress = false;
        // Allows the same message to be queued again.
        _currentMessage = default;
        TryToShowMessage();
    }

    private static IEnumerator<Wait> Slide(UiRect rect, Vector2 from, Vector2 to, Curve curve, float duration)
    {
        for (float time = 0; time < duration; )
        {
            yield return Wait.Frame;
            time = Math.Min(time + Clock.Delta, duration);
            rect.AnchoredPosition = Vector2.Lerp(from, to, curve.Evaluate(time / duration));
        }
        rect.AnchoredPosition = to;
    }
}

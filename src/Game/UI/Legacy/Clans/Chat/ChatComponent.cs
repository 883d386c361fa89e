using Message = Game.ChatEngineManager.Message;

namespace Game.UI;

/// <summary>Chat of the clan or squad, with an input field.</summary>
public sealed partial class ChatComponent : Component
{
    public enum Channel
    {
        Group,
        Clan,
    }

    /// <summary>A row of the list.</summary>
    public sealed class MessageData
    {
        public enum Type
        {
            Default,

            /// <summary>Padding above a short history.</summary>
            Empty,

            /// <summary>A message before a separator.</summary>
            Obsolete,
            Separator,
            Clan,
            DateSeparator,
        }

        public Type type;
        public string name = "";
        public string tag = "";
        public int tagColor;
        public string message = "";
        public Color nicknameColor;

        /// <summary>Duration of the highlight, and the time for which it has been visible.</summary>
        public float totalEffectTime;
        public float visibleTime;

        /// <summary>Not displayed yet. The row's view resets it.</summary>
        public bool isNew;
        public bool isLocal;
        public DateTime dateTime;

        internal Message source;
    }

    /// <summary>New messages scroll the list only within this distance from its end.</summary>
    [Authored]
    private float _enableScrollToBottomThreshold = 60;

    [Authored]
    private float _isNewEffectTime = 0.8f;

    [Authored]
    private CustomInputField _inputField = null!;

    [Authored]
    private Button _sendMessageButton = null!;

    [Authored]
    private Image _sendButtonImage = null!;

    [Authored]
    private CustomCanvasGroup _sendingMessageIndicator = null!;

    [Authored]
    private InfiniteScrollContent _chatScrollContent = null!;

    /// <summary>The list. Its lower edge moves up when the on-screen keyboard opens.</summary>
    [Authored]
    private UiRect _chatRectTransform = null!;

    [Authored]
    private CustomCanvasGroup? _chatCanvasGroup;

    [Authored]
    private CanvasGroup _inputFieldCanvasGroup = null!;

    [Authored]
    private Canvas _parentCanvas = null!;

    private readonly List<MessageData> _chatHistory = new(50);
    private readonly List<Message> _receivedWhileInactive = new(50);
    private Channel _channel;
    private int _historyRequest;
    private bool _sending;
    private bool _isActive;
    private bool _interactable;
    private bool _hasNewMessages;
    private bool _resized;
    private float _initialOffsetY;

    public event Action? OnAddNewChatMessage;
    public event Action? OnReadAllNewMessages;

    internal IReadOnlyList<MessageData> History => _chatHistory;

    public bool HasUnreadMessages =>
        _receivedWhileInactive.Count > 0 || _chatHistory.Exists(row => row.isNew && !row.isLocal);

    public bool HistoryIsEmpty => _chatHistory is [] or [.., { type: MessageData.Type.Empty }];

    public int NumberOfMessagesVisible =>
        (int)
            MathF.Ceiling(
                _chatScrollContent.Viewport.Rect.Height
                    / (_chatScrollContent.GetItemSize(0).Y + _chatScrollContent.Padding)
            );

    private float ListBottom
    {
        get => _chatRectTransform.OffsetMin.Y;
        set => _chatRectTransform.OffsetMin = _chatRectTransform.OffsetMin with { Y = value };
    }

    /// <summary>True if the list is scrolled to its end.</summary>
    private bool ShouldScrollToBottom =>
        _chatScrollContent.IsManualScrolling
        || _chatScrollContent.RectTransform.Rect.Height
            - _chatScrollContent.Viewport.Rect.Height
            - _chatScrollContent.RectTransform.AnchoredPosition.Y
            <= _enableScrollToBottomThreshold
            && Math.Abs(_chatScrollContent.ScrollRect.Velocity.Y) < 0.0001f;

    public void Init(Channel channel)
    {
        _channel = channel;
        _sendMessageButton.Clicked.Add(TrySendMessage);
        _inputField.onEndEdit.Add(_ =>
        {
            // Losing focus doesn't send the message.
            if (_inputField.wasSubmitted)
                TrySendMessage();
        });
        TextInput.OnValidateInput? rule = _inputField.onValidateInput;
        _inputField.onValidateInput = (text, index, added) =>
            char.IsSurrogate(added) ? '\0' : rule?.Invoke(text, index, added) ?? added;
        _chatScrollContent.onManualScrollingEnd += () =>
        {
            if (!ClearEmptyMessages())
                return;
            _chatScrollContent.SetData(_chatHistory);
            _chatScrollContent.ScrollToBottom(true);
        };
        ChatEngineManager chat = ChatEngineManager.Instance;
        if (channel == Channel.Group)
        {
            chat.OnNewGroupMessage += OnGroupMessage;
            return;
        }
        chat.OnNewClanMessage += OnClanMessage;
        chat.OnClanChange += OnClanChange;
        RequestClanHistory();
    }

    protected override void OnDestroyed()
    {
        if (!ChatEngineManager.Exists)
            return;
        ChatEngineManager chat = ChatEngineManager.Instance;
        chat.OnNewGroupMessage -= OnGroupMessage;
        chat.OnNewClanMessage -= OnClanMessage;
        chat.OnClanChange -= OnClanChange;
    }

    private void OnGroupMessage(Message message) => ProcessRecivedMessage(message, Channel.Group);

    private void OnClanMessage(Message message)
    {
        if (_parentCanvas.IsEnabled)
            ProcessRecivedMessage(message, Channel.Clan);
        else
            _receivedWhileInactive.Add(message);
    }

    /// <summary>Reloads the history, because it belongs to another clan.</summary>
    private void OnClanChange()
    {
        _chatHistory.Clear();
        _receivedWhileInactive.Clear();
        RequestClanHistory();
    }

    private void RequestClanHistory()
    {
        int request = ++_historyRequest;
        ChatEngineManager.Instance.RetriveClanChatHistory(
            history =>
            {
                if (this.Exists() && request == _historyRequest)
                    InsertClanHistoryMessages(history, false);
            },
            null
        );
    }

    /// <summary>Called when the screen opens.</summary>
    public void Enable()
    {
        _parentCanvas.IsEnabled = true;
        if (_receivedWhileInactive.Count > 0)
        {
            InsertClanHistoryMessages([.. _receivedWhileInactive], true);
            _receivedWhileInactive.Clear();
            OnAddNewChatMessage?.Invoke();
        }
        InitChatHistory();
        if (_inputField.placeholder is Text hint)
            hint.Value = TextsManager.GetText("friends_screen_chat_enter_message");
    }

    /// <summary>Called when the screen closes.</summary>
    public void Disable()
    {
        _inputField.text = "";
        _inputField.DeactivateInputField();
        _chatCanvasGroup.OrNull()?.SetActive(false, true);
        _parentCanvas.IsEnabled = false;
        _isActive = false;
    }

    /// <summary>Called when the tab is shown or hidden.</summary>
    public void SetActive(bool enable, bool immediately)
    {
        _isActive = enable;
        _chatCanvasGroup.OrNull()?.SetActive(enable, immediately);
        if (enable)
        {
            _chatScrollContent.SetData(_chatHistory);
            _chatScrollContent.ScrollToBottom();
        }
        SetInteractable(enable);
    }

    public void SetInteractable(bool interactable)
    {
        _interactable = interactable;
        _inputFieldCanvasGroup.Alpha = interactable ? 1 : 0.3f;
    }

    protected override void OnFrame()
    {
        if (!_isActive)
            return;
        if (_hasNewMessages && !HasUnreadMessages)
        {
            _hasNewMessages = false;
            OnReadAllNewMessages?.Invoke();
        }
        _sendingMessageIndicator.SetActive(_sending);
        _sendButtonImage.IsEnabled = !_sending;
        _sendMessageButton.IsInteractable = _inputField.IsInteractable = _interactable && !_sending;
        MakeRoomForKeyboard();
        _chatScrollContent.UpdateContent();
    }

    private void MakeRoomForKeyboard()
    {
        if (_resized && !_inputField.isFocused)
        {
            ListBottom = _initialOffsetY;
            _resized = false;
        }
        if (_resized || !_inputField.isFocused || GetKeyboardShare() is not (> 0 and < 1 and var share))
            return;
        _resized = true;
        _initialOffsetY = ListBottom;
        ListBottom = share * Object.Get<UiRect>()!.Rect.Height;
        _chatScrollContent.ScrollToBottom();
    }

    /// <summary>Share of the screen height covered by the on-screen keyboard. Only Android reports it.</summary>
    private static float GetKeyboardShare() =>
        Phone.IsAndroid && App.ScreenKeyboard is { State: IScreenKeyboard.Status.Open }
            ? 1
                - AndroidSkirmaroHelper.GetWindowVisibleDisplayFrame().Height
                    / GraphicsQualityManager.InitalScreenHeight
            : 0;

    public void TrySendMessage()
    {
        string text = _inputField.text;
        if (_sending || text.Length == 0)
            return;
        _sending = true;
        Message message = new()
        {
            author = Account.Instance.Name,
            tag = Clan.ClanInfo?.tag ?? "",
            tagColor = Clan.ClanInfo?.tagColor ?? 0,
            body = text,
        };
        ChatEngineManager chat = ChatEngineManager.Instance;
        if (_channel == Channel.Clan)
            chat.SendClanMessage(message, () => OnSent(true), () => OnSent(false));
        else
            chat.SendGroupMessage(message, () => OnSent(true), () => OnSent(false));
    }

    /// <summary>Keeps the text if sending failed. A sent message arrives like those of other players.</summary>
    private void OnSent(bool isSent)
    {
        if (!this.Exists())
            return;
        _sending = false;
        _sendButtonImage.Color = isSent ? Color.Black : UIConfig.Instance.redColor;
        if (isSent)
            _inputField.text = "";
    }
}

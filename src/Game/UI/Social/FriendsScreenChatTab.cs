/*
 * Shows the chat history of the squad and sends messages to it. A new message, the periodic
 * refresh and a successful send all lead to UpdateMessageList, which fetches the history and hands
 * it to UpdateContent; that rebuilds the cards only if something has changed. Own messages and
 * those of others use different prefabs, so each kind has its own pool and its own list of cards
 * in use.
 */
using Game.Meta;
using Message = Game.ChatEngineManager.Message;

namespace Game.UI2;

/// <summary>The squad's chat.</summary>
public sealed class FriendsScreenChatTab : UiTab
{
    [Authored]
    private SceneObject _noSquadAlert = null!;

    [Authored]
    private TextInput _inputField = null!;

    [Authored]
    private Button _sendButton = null!;

    [Authored]
    private UiRect _contentPivot = null!;

    /// <summary>Prefab for the player's own messages.</summary>
    [Authored]
    private FriendsScreenMessage _friendsScreenMessageTemplate = null!;

    /// <summary>Prefab for messages of other players.</summary>
    [Authored]
    private FriendsScreenMessage _playerScreenMessageTemplate = null!;

    [Authored]
    private ScrollView _scroll = null!;

    /// <summary>
    /// Cards of the player's own messages, to be returned to _ownPool.
    /// </summary>
    private readonly List<FriendsScreenMessage> _pastCards = [];
    /// <summary>
    /// Cards of other players' messages, to be returned to _otherPool.
    /// </summary>
    private readonly List<FriendsScreenMessage> _futureCards = [];
    /// <summary>
    /// The history that the current cards show, kept to detect changes.
    /// </summary>
    private List<Message> _groupChatHistory = [];
    private PoolContainer<FriendsScreenMessage> _ownPool = null!;
    private PoolContainer<FriendsScreenMessage> _otherPool = null!;

    private static GroupInfo? Squad => Group.Instance.GroupInfo;

    public override void InitTab(AbstractScreen2 parentScreen)
    {
        base.InitTab(parentScreen);
        // Without a chat service the pools stay null and nothing is subscribed.
        if (ChatEngineManager.Service == null)
            return;
        _ownPool = new(_friendsScreenMessageTemplate, 10);
        _otherPool = new(_playerScreenMessageTemplate, 10);
        _sendButton.Clicked.Add(SendMessage);
        _inputField.onEndEdit.Add(_ =>
        {
            // Editing also ends when the field loses focus, which must not send the text.
            if (!_inputField.wasSubmitted)
                return;
            SendMessage();
            // Submitting ends the editing, so the field is activated again for the next message.
            _inputField.ActivateInputField();
        });
        ChatEngineManager.Instance.OnNewGroupMessage += OnNewMessage;
        FriendsUpdateContent.Instance.UpdateFriendsAction += UpdateTabData;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // The manager may already be gone at this point, so its existence is checked before
        // Instance is used.
        if (ChatEngineManager.Exists)
            ChatEngineManager.Instance.OnNewGroupMessage -= OnNewMessage;
    }

    private void OnNewMessage(Message message) => UpdateMessageList();

    public override void UpdateTabData()
    {
        bool isInSquad = Squad != null;
        _noSquadAlert.IsActive = !isInSquad;
        _scroll.Object.IsActive = _inputField.Object.IsActive = _sendButton.Object.IsActive = isInSquad;
        UpdateMessageList();
    }

    /// <summary>Whether the squad has other members.</summary>
    private static bool HasListeners => Squad is { members.Length: > 0 };

    private void UpdateMessageList()
    {
        // Without other members there is no one to chat with, so the list is emptied without a
        // request.
        if (HasListeners)
            ChatEngineManager.Instance.RetriveGroupChatHistory(UpdateContent, null);
        else
            UpdateContent([]);
    }

    private void UpdateContent(List<Message> history)
    {
        // Refreshes come every few seconds. If the messages are equal and in the same order, the
        // cards and the scroll position are left alone.
        if (history.SequenceEqual(_groupChatHistory))
            return;
        _groupChatHistory = history;
        StoreCards(_pastCards, _ownPool);
        StoreCards(_futureCards, _otherPool);
        string ownId = Account.Instance.PlayerId;
        for (int i = 0; i < history.Count; i++)
        {
            Message message = history[i];
            bool isOwn = message.playerId == ownId;
            FriendsScreenMessage card = (isOwn ? _ownPool : _otherPool).GetItem(_contentPivot.Object);
            (isOwn ? _pastCards : _futureCards).Add(card);
            // Cards from both pools share one parent, so the index puts them in the order of the
            // history.
            card.Object.Index = i;
            card.SetMessage($"[{message.author}] {message.body}");
            // Only the minutes are padded, so five past nine is shown as 9:05.
            card.SetTime($"{message.time.Hour}:{message.time.Minute:00}");
            card.SetAvatar(AvatarConfig.Instance.GetAvatar(message.avataId));
        }
        // Scroll to the latest message.
        _scroll.Normalized = Vector2.Zero;
    }

    private static void StoreCards(List<FriendsScreenMessage> cards, PoolContainer<FriendsScreenMessage> pool)
    {
        foreach (FriendsScreenMessage card in cards)
            pool.StoreItem(card);
        cards.Clear();
    }

    private void SendMessage()
    {
        string text = _inputField.text;
        if (text.Length == 0 || !HasListeners)
            return;
        // Cleared at once instead of on success, so that a second click doesn't send the same text
        // again.
        _inputField.text = "";
        ChatEngineManager.Instance.SendGroupMessage(
            new()
            {
                author = Account.Instance.Name,
                tag = "",
                body = text,
            },
            UpdateMessageList,
            () =>
            {
                // The unsent text comes back only if the player hasn't written something new,
                // which it would overwrite.
                if (_inputField.text.Length == 0)
                    _inputField.text = text;
                DialogMessageScreen.ShowOkPrompt("dialog_message_warning", "chat_send_failed");
            }
        );
    }
}

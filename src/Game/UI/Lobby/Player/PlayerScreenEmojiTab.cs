namespace Game.UI2;

/// <summary>Lets the player choose the emojis for the battle.</summary>
public sealed class PlayerScreenEmojiTab : UiTab
{
    [Authored]
    private EmojiCard _emojiTemplate = null!;

    /// <summary>Contains a caption and a grid of cards for each group.</summary>
    [Authored]
    private Column _emojiGrid = null!;

    [Authored]
    private SceneObject _content = null!;

    [Authored]
    private EmojiSlot[] _emojiSlots = [];

    [Authored]
    private Button _resetSelection = null!;

    private readonly List<EmojiCard> _poolList = [];
    private readonly List<Column> _gridPoolList = [];
    private PoolContainer<EmojiCard> _pool = null!;
    private PoolContainer<Column> _gridPool = null!;
    private EmojiSlot? _selectedSlot;
    private EmojiCard? _selectedEmoji;

    /// <summary>
    /// The deck is only sent if the player has changed it, so that emojis unknown to this version are kept.
    /// </summary>
    private bool _isChanged;

    /// <summary>
    /// The deck that was sent to the server. Until the response arrives, the account still contains the old one.
    /// </summary>
    private List<EmojiId>? _sentDeck;

    private List<EmojiId> Deck => _sentDeck ?? Account.Instance.SelectedEmoji;

    protected override void OnWake()
    {
        base.OnWake();
        Account.OnChanged += OnAccountChanged;
        _pool = new(_emojiTemplate);
        _gridPool = new(_emojiGrid);
        _resetSelection.Clicked.Add(ClearSelection);
    }

    protected override void OnDestroyed()
    {
        Account.OnChanged -= OnAccountChanged;
        base.OnDestroyed();
    }

    private void OnAccountChanged()
    {
        if (GetOwnerScreen<PlayerScreen>() is { isScreenEnabled: true })
            UpdateTabData();
    }

    private void ClearSelection()
    {
        _selectedEmoji = null;
        foreach (EmojiSlot slot in _emojiSlots)
            slot.Selected = false;
        foreach (EmojiCard card in _poolList)
            card.Selected = false;
    }

    public override void UpdateTabData()
    {
        if (_isChanged)
            return;
        StoreEmojies();
        _selectedSlot = null;
        ClearSelection();
        Account account = Account.Instance;
        for (int i = 0; i < _emojiSlots.Length; i++)
            _emojiSlots[i]
                .SetData(EmojiConfig.Instance.GetItem(Deck.ElementAtOrDefault(i)), OnEmojiSlotClick);
        foreach (EmojiGroupData group in EmojiConfig.Instance.groups)
            AddGroup(group, account);
    }

    private void AddGroup(EmojiGroupData group, Account account)
    {
        Column section = _gridPool.GetItem(_content);
        section.Object.Index = int.MaxValue;
        _gridPoolList.Add(section);
        UiElements.Write(section.Object.GetBelow<LocalizationText>(), group.name);
        SceneObject grid = section.Object.GetBelow<Engine.Grid>()!.Object;
        foreach (EmojiItemData emoji in group.emoji)
        {
            EmojiCard card = _pool.GetItem(grid);
            card.Object.Index = int.MaxValue;
            _poolList.Add(card);
            card.SetData(
                emoji,
                account.AvailableEmoji.Exists(item => item.id == emoji.id && item.isUnlocked),
                Deck.Contains(emoji.id),
                OnEmojiCardClick
            );
        }
    }

    /// <summary>Highlights the free slots.</summary>
    public void OnEmojiCardClick(EmojiCard card)
    {
        ClearSelection();
        foreach (EmojiSlot slot in _emojiSlots)
            slot.Selected = slot.IsEmpty;
        _selectedEmoji = card;
        card.Selected = true;
    }

    public void OnEmojiSlotClick(EmojiSlot slot)
    {
        if (_selectedEmoji is { } card)
        {
            if (Array.Find(_emojiSlots, other => other.ItemData == card.ItemData) is { } before)
                before.SetData(null);
            Mark(slot.ItemData, false);
            ClearSelection();
            slot.SetData(card.ItemData);
            card.InDeck = true;
            _isChanged = true;
        }
        else if (slot.IsEmpty)
            return;
        else if (slot == _selectedSlot)
        {
            // A second click removes the emoji.
            Mark(slot.ItemData, false);
            slot.SetData(null);
            _selectedSlot = null;
            _isChanged = true;
        }
        else
            _selectedSlot = slot;
    }

    private void Mark(EmojiItemData? emoji, bool inDeck)
    {
        if (emoji != null && _poolList.Find(card => card.ItemData == emoji) is { } card)
            card.InDeck = inDeck;
    }

    public override void OnTabDisabled()
    {
        SendDeck();
        StoreEmojies();
    }

    protected override void OnQuit() => SendDeck();

    private void SendDeck()
    {
        if (!_isChanged)
            return;
        List<EmojiId> before = Deck;
        List<EmojiId> deck =
        [
            .. _emojiSlots.Select(
                (slot, i) =>
                    slot.ItemData?.id
                    ?? (
                        EmojiConfig.Instance.GetItem(before.ElementAtOrDefault(i)) == null
                            ? before.ElementAtOrDefault(i)
                            : default
                    )
            ),
        ];
        _isChanged = false;
        _sentDeck = deck;
        Account.Instance.ChangeSelectedEmoji(
            deck[0],
            deck[1],
            deck[2],
            deck[3],
            deck[4],
            deck[5],
            Finish,
            Finish
        );

        void Finish()
        {
            if (_sentDeck != deck)
                return;
            _sentDeck = null;
            OnAccountChanged();
        }
    }

    public void StoreEmojies()
    {
        foreach (EmojiCard card in _poolList)
            _pool.StoreItem(card);
        foreach (Column section in _gridPoolList)
            _gridPool.StoreItem(section);
        _poolList.Clear();
        _gridPoolList.Clear();
    }
}

namespace Game.UI2;

/// <summary>
/// A list of cosmetic items. A click previews an item on the hero, and a button on the selected card equips it.
/// </summary>
public abstract class SkinsTab : UiTab
{
    [Authored]
    private SceneObject _availableSkinsRoot = null!;

    [Authored]
    private UiRect _contextMenu = null!;

    [Authored]
    private Image? _contextBorder;

    [Authored]
    private Button _contextAction = null!;

    [Authored]
    private HeroCard _cardTemplate = null!;

    [Authored]
    private AudioClipPlayer? _player;

    [Authored]
    private AudioClipPlayer? _player2;

    private readonly List<HeroCard> _cards = [];
    private PoolContainer<HeroCard> _pool = null!;

    /// <summary>The item for which the menu was opened.</summary>
    private int _selected;

    protected SkinsScreen Screen { get; private set; } = null!;

    protected override void OnWake()
    {
        base.OnWake();
        _pool = new(_cardTemplate, 10);
    }

    public override void UpdateTabData()
    {
        Screen = GetOwnerScreen<SkinsScreen>()!;
        if (Screen.HeroData == null)
            return;
        ResetSelection();
        Preview(0, true);
        FillSkins();
    }

    /// <summary>Creates the cards, starting with the items that the player owns.</summary>
    protected abstract void FillSkins();

    /// <summary>The unlocked items keep their order; the locked ones follow in reverse order.</summary>
    protected static IEnumerable<T> UnlockedFirst<T>(IEnumerable<T> items, Func<T, bool> isUnlocked)
    {
        ILookup<bool, T> lists = items.ToLookup(isUnlocked);
        return lists[true].Concat(lists[false].Reverse());
    }

    /// <summary>Id of the equipped item.</summary>
    protected abstract int Worn { get; }

    /// <param name="id">0 for the equipped item, or for none.</param>
    protected abstract void Preview(int id, bool isFirst);

    protected abstract void Equip(int id, Action success, Action failure);

    /// <summary>The item's type and name for analytics.</summary>
    protected abstract (VanityItemType Type, string? Name) Describe(int id);

    protected void ClearList()
    {
        foreach (HeroCard card in _cards)
            _pool.StoreItem(card);
        _cards.Clear();
    }

    protected void AddCard(int id, ItemRarity rarity, Action<HeroCard, Action<HeroCard>> fill)
    {
        HeroCard card = _pool.GetItem(_availableSkinsRoot);
        card.Object.Index = int.MaxValue;
        _cards.Add(card);
        fill(card, clicked => OnHeroClick(clicked, id, rarity));
        card.SetSelected(id == Worn);
    }

    /// <summary>Updates the cards, and closes the menu if the item that it offers is equipped now.</summary>
    internal void Refresh()
    {
        FillSkins();
        if (_selected == Worn)
            ResetSelection();
    }

    private void ResetSelection() => _contextMenu.Object.IsActive = false;

    private void OnHeroClick(HeroCard card, int id, ItemRarity rarity)
    {
        Preview(id, false);
        ResetSelection();
        if (id == Worn)
            return;
        _selected = id;
        _contextMenu.Object.IsActive = true;
        _contextMenu.Object.Position = (card.ContextRoot ?? card.Object).Position;
        if (_contextBorder.Exists())
            _contextBorder.Color = UIConfig.Instance.GetRarityColorSet(rarity).color;
        _player2.OrNull()?.Play();
        _contextAction.Clicked.Clear();
        _contextAction.Clicked.Add(() => OnSelectClick(id));
    }

    private void OnSelectClick(int id)
    {
        DialogMessageScreen.ShowPerformingOperationMessage();
        _player.OrNull()?.Play();
        Report(false, Worn);
        Equip(
            id,
            () =>
            {
                Report(true, id);
                DialogMessageScreen.HideDialogMessage();
            },
            () => DialogMessageScreen.ShowErrorDuringPerformOperationMessage()
        );
    }

    private void Report(bool equip, int id)
    {
        (VanityItemType type, string? name) = Describe(id);
        DevToDevManager.Instance.AddVanityActionMetric(equip, type, name ?? "", Screen.HeroData!.id);
    }

    public override void OnTabDisabled() => ClearList();
}

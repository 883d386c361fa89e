/*
 * Compares a hero's worn items with one picked from the list, using a local copy of the slots.
 * Open passes the hero and a slot in ScreenData; UpdateScreenData then finds the account's record
 * of that hero, fills _slots and picks the focused slot. SetEquippedItem and SetSelectedItem only
 * move an index and call Invalidate, which redraws the slots, the list, the details and the stats
 * from _slots and the two indexes. Redrawing needs _heroData and _hero, so UpdateScreenData
 * returns early if either is missing.
 */
namespace Game.UI2;

/// <summary>
/// The four equipment slots of a hero. Changes are sent to the server when the player leaves the screen.
/// </summary>
public sealed partial class EquipmentScreen : AbstractScreen2
{
    public sealed class ScreenData : UI2.ScreenData
    {
        public HeroData? HeroData;
        public int SelectedSlot;
    }

    private const int SlotCount = 4;
    private const int LeastCells = 15;

    [Authored]
    private Text _softCurrency = null!;

    [Authored]
    private Text _hardCurrency = null!;

    [Authored]
    private Button _equipButton = null!;

    [Authored]
    private Button _sellButton = null!;

    [Authored]
    private Button _takeOffButton = null!;

    /// <summary>The reason why the item can't be equipped.</summary>
    [Authored]
    private Text _warning = null!;

    [Authored]
    private SceneObject _warningRoot = null!;

    [Authored]
    private HeroCardMini _heroCard = null!;

    [Authored]
    private Image? _heroPortrait;

    [Authored]
    private List<StatItem> _heroStats = [];

    [Authored]
    private ScrollView _itemsList = null!;

    [Authored]
    private SceneObject _itemsRoot = null!;

    /// <summary>Explains where to get equipment.</summary>
    [Authored]
    private SceneObject? _emptyBag;

    [Authored]
    private EquipmentScreenItem _listItem = null!;

    [Authored]
    private EquipmentScreenItem _selectedItem = null!;

    [Authored]
    private EquipmentScreenItem _equippedItem = null!;

    [Authored]
    private List<EquipmentScreenModifier> _selectedModifiers = [];

    [Authored]
    private List<EquipmentScreenModifier> _equippedModifiers = [];

    [Authored]
    private EquipmentScreenItem[] _slotItems = [];

    [Authored]
    private AudioClipPlayer? _player;

    private readonly List<EquipmentScreenItem> _listItems = [];
    private readonly List<EquipmentScreenItem> _cells = [];
    private PoolContainer<EquipmentScreenItem> _itemPool = null!;
    private HeroData? _heroData;
    private Account.Hero? _hero;
    /// <summary>
    /// The working copy of the item ids, one per slot; an id with value 0 is an empty slot.
    /// </summary>
    private EquipItemId[] _slots = new EquipItemId[SlotCount];
    /// <summary>
    /// While true, UpdateScreenData keeps _slots for the same hero instead of reloading them.
    /// </summary>
    private bool _heroItemsChanged;
    private int _equippedSlotId;
    /// <summary>
    /// Index into _listItems; -1 means that nothing is picked.
    /// </summary>
    private int _selectedSlotId = -1;

    public static void Open(HeroData hero, int slot) =>
        GameUI.OpenScreen(UIScreens.EquipmentScreen, new ScreenData { HeroData = hero, SelectedSlot = slot });

    public override UIScreens GetScreenType() => UIScreens.EquipmentScreen;

    public override UI2.ScreenData GetDefaultData() => new ScreenData();

    protected override void AwakeEvent()
    {
        base.AwakeEvent();
        _itemPool = new(_listItem, LeastCells);
        _equipButton.Clicked.Add(OnEquipItem);
        _takeOffButton.Clicked.Add(OnTakeOffItem);
        _sellButton.Clicked.Add(OnSellWarning);
    }

    public override void UpdateScreenData()
    {
        Account account = Account.Instance;
        ShowBalance(_softCurrency, _hardCurrency);
        ScreenData? data = CastData<ScreenData>();
        // Compared before _heroData is replaced: showing another hero drops the flag, so that
        // hero's own slots are loaded instead of keeping the previous hero's.
        _heroItemsChanged &= data?.HeroData == _heroData;
        _heroData = data?.HeroData;
        _hero = _heroData == null ? null : account.Heroes.Find(hero => hero.id == _heroData.id);
        if (_heroData == null || _hero == null)
            return;
        _heroCard.SetHeroData(_heroData, null, true);
        UiElements.Show(_heroPortrait, Upgrades.Portrait(_heroData));
        _itemsList.Normalized = Vector2.One;
        // Keep local changes that haven't been sent yet when the account changes.
        if (!_heroItemsChanged)
            _slots = Saved(_hero);
        // The first empty slot wins over the requested one: with ids 5, 0, 7, 0 and SelectedSlot
        // 3, slot 1 gets the focus. Only a full set uses SelectedSlot, limited to 0 to 3.
        int empty = Array.FindIndex(_slots, id => id.value == 0);
        _equippedSlotId = empty >= 0 ? empty : Math.Clamp(data!.SelectedSlot, 0, SlotCount - 1);
        _selectedSlotId = -1;
        EquipmentNotification.NewEquipmentNotify(false);
        Invalidate();
    }

    /// <summary>
    /// Builds a new array, so writing to _slots leaves the fields of the account's hero alone.
    /// </summary>
    private static EquipItemId[] Saved(Account.Hero hero) =>
        [hero.item_slot1, hero.item_slot2, hero.item_slot3, hero.item_slot4];

    /// <summary>
    /// The slot must be 0 to 3, since Focused uses it as an index into _slots without a check.
    /// </summary>
    [CalledByContent]
    public void SetEquippedItem(int slot)
    {
        _equippedSlotId = slot;
        Invalidate();
    }

    public void SetSelectedItem(int index)
    {
        _selectedSlotId = index;
        _player.OrNull()?.Play();
        Invalidate();
    }

    /// <summary>
    /// Gives null for -1, for an index past the end of the list and for a cell without an item.
    /// </summary>
    private EquipItemData? Selected => _listItems.ElementAtOrDefault(_selectedSlotId)?.EquipItemData;

    private EquipItemData? Focused => Item(_slots[_equippedSlotId]);

    private static EquipItemData? Item(EquipItemId id) =>
        id.value == 0 ? null : EquipConfig.Instance.GetItem(id);

    /// <summary>A hero can wear only one item of each type.</summary>
    private bool IsTypeFree(EquipItemData item)
    {
        // The focused slot is skipped because a new item would replace what it holds: with type A
        // in slot 0, B in slot 1 and slot 0 focused, another A fits but another B doesn't.
        for (int i = 0; i < SlotCount; i++)
            if (i != _equippedSlotId && Item(_slots[i])?.type == item.type)
                return false;
        return true;
    }

    /// <summary>
    /// ShowChoice and ShowStats read the pick through _listItems, so they run after BuildList.
    /// _slotItems needs an entry for each of the four slots.
    /// </summary>
    public void Invalidate()
    {
        for (int i = 0; i < SlotCount; i++)
        {
            if (Item(_slots[i]) is { } worn)
                _slotItems[i].SetData(worn, true, true, true);
            else
                _slotItems[i].SetEnabled(false);
            // Comes after SetEnabled(false), which clears the selection border; in the other order
            // a focused empty slot would lose its border.
            _slotItems[i].SetSelected(i == _equippedSlotId);
        }
        BuildList();
        ShowChoice();
        ShowStats();
    }

    private void ShowChoice()
    {
        EquipItemData? item = Selected;
        _sellButton.IsInteractable = item != null;
        _takeOffButton.IsInteractable = Focused != null;
        if (Focused is { } worn)
            _equippedItem.SetData(worn, true, true, true);
        else
            _equippedItem.SetEnabled(false);
        // Both are hidden first so that the early return below leaves neither visible. With an
        // item picked, exactly one of them is shown.
        _warningRoot.IsActive = _equipButton.Object.IsActive = false;
        if (item == null)
        {
            _selectedItem.SetEnabled(false);
            return;
        }
        bool isLevelReached = _hero!.level >= item.minHeroLevel,
            isTypeFree = IsTypeFree(item);
        _selectedItem.SetData(item, true, isLevelReached, isTypeFree);
        _equipButton.Object.IsActive = isLevelReached && isTypeFree;
        _warningRoot.IsActive = !_equipButton.Object.IsActive;
        // If both checks fail, the level text wins: a level 3 hero with an item for level 5 gets
        // the level warning even if the type is taken too.
        _warning.Value = isLevelReached
            ? TextsManager.GetText("charscreen_equipment_warning_same")
            : TextsManager.GetTextFormat("charscreen_equipment_warning_level", item.minHeroLevel);
    }

    private void ShowStats()
    {
        // The second list is a copy with the picked item in the focused slot, so each row gets the
        // stats before and after the swap. Without a pick both lists are equal.
        List<EquipItemData?> now = [.. _slots.Select(Item)],
            then = [.. now];
        if (Selected is { } item)
            then[_equippedSlotId] = item;
        Dictionary<UIStat, float> stats = UIStatsLogic.GetHeroStats(_heroData!, now, _hero!.level);
        Dictionary<UIStat, float> next = UIStatsLogic.GetHeroStats(_heroData!, then, _hero.level);
        foreach (StatItem row in _heroStats)
            row.Set(stats, next);
        Dictionary<UIStat, float> selected =
            Selected == null ? [] : UIStatsLogic.GetItemStats(Selected, _heroData!, now);
        Dictionary<UIStat, float> worn =
            Focused == null ? [] : UIStatsLogic.GetItemStats(Focused, _heroData!, now);
        ShowModifiers(selected, worn, _selectedModifiers, true);
        ShowModifiers(worn, selected, _equippedModifiers, false);
    }

    /// <summary>
    /// Rows are filled from the top in the order of the UIStat values. Stats beyond the number of
    /// rows are dropped, and spare rows are cleared.
    /// </summary>
    private static void ShowModifiers(
        Dictionary<UIStat, float> stats,
        Dictionary<UIStat, float> other,
        List<EquipmentScreenModifier> rows,
        bool comparesWithNothing
    )
    {
        int row = 0;
        foreach ((UIStat stat, float value) in stats.OrderBy(entry => entry.Key))
        {
            if (row == rows.Count)
                break;
            // TryGetValue leaves 0 in than for a missing stat. A picked item's 5 is then rated as
            // a change from 0 to 5, while a worn item's stat that the pick lacks stays neutral.
            UIStatsLogic.UIStatEffect effect =
                other.TryGetValue(stat, out float than) || comparesWithNothing
                    ? UIStatsLogic.GetStatEffect(stat, than, value)
                    : UIStatsLogic.UIStatEffect.Neutral;
            // The kind serves only to choose the arrow and colour, since SetFormat prints the same
            // number for all three.
            rows[row++]
                .SetData(
                    Parameter(stat),
                    value,
                    effect switch
                    {
                        UIStatsLogic.UIStatEffect.Positive => EquipItemModifierType.AddPercent,
                        UIStatsLogic.UIStatEffect.Negative => EquipItemModifierType.DecreasePercent,
                        _ => EquipItemModifierType.Unknown,
                    }
                );
        }
        for (; row < rows.Count; row++)
            rows[row].Clear();
    }

    /// <summary>
    /// Reverses ConvertEquipModifierToUIStat by trying the enum values in ascending order and
    /// taking the first match. First throws if no parameter maps to the stat.
    /// </summary>
    private static EquipItemParameter Parameter(UIStat stat) =>
        Enum.GetValues<EquipItemParameter>()
            .First(parameter => UIStatsLogic.ConvertEquipModifierToUIStat(parameter) == stat);
}

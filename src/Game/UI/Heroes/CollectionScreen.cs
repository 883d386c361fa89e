using Game.UI;

namespace Game.UI2;

/// <summary>All heroes, and the team for the next battle.</summary>
public sealed partial class CollectionScreen : AbstractScreen2, IPointerTarget
{
    public enum SortOrder
    {
        Level,
        Rarity,
        Class,
    }

    /// <summary>The elements that show a sort order.</summary>
    public sealed class RarityButton
    {
        public SortOrder SortOrder;
        public SceneObject Button = null!;
    }

    private const string SortingKey = "CollectionScreenSorting";

    [Authored]
    private Text _softCurrency = null!;

    [Authored]
    private Text _hardCurrency = null!;

    [Authored]
    private SceneObject _availableHeroesRoot = null!;

    [Authored]
    private SceneObject _unavailableHeroesRoot = null!;

    /// <summary>Hidden once all heroes are unlocked.</summary>
    [Authored]
    private SceneObject? _unavailableHeading;

    /// <summary>Actions for the selected hero, shown above its card.</summary>
    [Authored]
    private UiRect _contextMenu = null!;

    [Authored]
    private Image? _contextBorder;

    [Authored]
    private SceneObject? _contextInCommand;

    [Authored]
    private SceneObject _contextInfo = null!;

    [Authored]
    private SceneObject _contextLevelup = null!;

    [Authored]
    private HeroCard _cardTemplate = null!;

    [Authored]
    private int _poolInit = 20;

    /// <summary>Hidden while the player selects a slot.</summary>
    [Authored]
    private SceneObject? _header;

    [Authored]
    private SceneObject[] _chooseASlot = [];

    [Authored]
    private RarityButton[] _sortingButtons = [];

    [Authored]
    private SortOrder _defaultSorting;

    [Authored]
    private Button[] _slots = [];

    [Authored]
    private HeroCardMini[] _presets = [];

    [Authored]
    private AudioClipPlayer? _player;

    [Authored]
    private AudioClipPlayer? _player2;

    [Authored]
    private Picture _heroView = null!;

    private readonly List<HeroCard> _availableCards = [];
    private readonly List<HeroCard> _poolList = [];
    private readonly PresetPreview _preview = new();
    private PoolContainer<HeroCard> _pool = null!;
    private CharacterRenderer? _stage;
    private HeroData? _currentHeroData;

    public PointerPhase Phases => PointerPhase.Down;

    public override UIScreens GetScreenType() => UIScreens.CollectionScreen;

    protected override void AwakeEvent()
    {
        base.AwakeEvent();
        _defaultSorting = (SortOrder)Prefs.GetInt(SortingKey);
        _pool = new(_cardTemplate, _poolInit);
    }

    public override void Enable()
    {
        _stage = UIManager.Instance.CharacterRenderer4;
        base.Enable();
        InitPresets();
    }

    public override void Disable()
    {
        base.Disable();
        StoreCards();
    }

    public override void UpdateScreen()
    {
        base.UpdateScreen();
        if (isScreenEnabled && _stage.Exists())
            _preview.Update(_stage, _heroView);
    }

    private void InitPresets()
    {
        if (!_stage.Exists())
            return;
        _stage.Object.IsActive = true;
        _stage.ToggleEnvironmentProps(false);
        _preview.Show(_stage, _heroView, false);
    }

    /// <summary>
    /// The screen shows its own changes before the server responds. Others can come at any time, for example with the
    /// login after a lost response. A refresh ends the selection of a hero, so it must not happen without a reason.
    /// </summary>
    public override void OnDataChanged()
    {
        if (!isScreenEnabled)
            return;
        ShowBalance(_softCurrency, _hardCurrency);
        if (IsOutdated())
            UpdateScreenData();
        if (_stage.Exists())
            _preview.Refresh(_stage, _heroView);
    }

    private bool IsOutdated()
    {
        Account account = Account.Instance;
        for (int i = 0; i < _presets.Length && i < account.Presets.Count; i++)
            if (_presets[i].HeroData?.id != account.GetPresetHero(i))
                return true;
        return _poolList.Exists(card =>
            card.HeroData is { accountData: { } shown, id: HeroId id }
            && (shown.level, shown.shards) != (account.GetHeroLevel(id), account.GetHeroShards(id))
        );
    }

    public override void UpdateScreenData()
    {
        Account account = Account.Instance;
        StoreCards();
        List<HeroData> heroes = [];
        foreach (GameConfig.Hero entry in GameConfig.Instance.heroes)
        {
            if (GameDataConfig.Instance.GetHero(entry.id) is not { isNewCharacter: true } hero)
                continue;
            hero.isRecommendation = false;
            hero.accountData = new(hero);
            hero.showAlert = hero.showUpgradeCounter = true;
            heroes.Add(hero);
        }
        for (int i = 0; i < _presets.Length && i < account.Presets.Count; i++)
            SetPresetVisual(i, GameDataConfig.Instance.GetHero(account.GetPresetHero(i)));
        foreach (RarityButton button in _sortingButtons)
            button.Button.IsActive = button.SortOrder == _defaultSorting;
        foreach (HeroData hero in Sort(heroes))
            AddCard(hero);
        UiElements.Show(_unavailableHeading, _availableCards.Count < heroes.Count);
        ResetSelection();
        ShowBalance(_softCurrency, _hardCurrency);
        _stage.OrNull()?.UpdatePlayerAccountWeaponSkins();
    }

    private IEnumerable<HeroData> Sort(List<HeroData> heroes) =>
        _defaultSorting switch
        {
            SortOrder.Level => heroes.OrderByDescending(hero => hero.accountData!.level),
            SortOrder.Rarity => heroes.OrderByDescending(hero => hero.rarity),
            SortOrder.Class => heroes.OrderByDescending(hero => hero.heroClass.value),
            _ => heroes,
        };

    private void AddCard(HeroData hero)
    {
        bool isUnlocked = hero.accountData!.isUnlocked;
        HeroCard card = _pool.GetItem(isUnlocked ? _availableHeroesRoot : _unavailableHeroesRoot);
        card.Object.Index = int.MaxValue;
        _poolList.Add(card);
        if (isUnlocked)
            _availableCards.Add(card);
        card.SetHeroData(hero, OnHeroClick, isUnlocked, true)
            .SetSelected(Account.Instance.IsHeroUsedInPresets(hero.id));
    }

    private void StoreCards()
    {
        foreach (HeroCard card in _poolList)
            _pool.StoreItem(card);
        _poolList.Clear();
        _availableCards.Clear();
    }

    [CalledByContent]
    public void SwitchSorting(int order)
    {
        _defaultSorting = (SortOrder)order;
        Prefs.Set(SortingKey, order);
        UpdateScreenData();
    }

    public void BackButtonClicked()
    {
        Prefs.Save();
        GameUI.OpenScreen(UIScreens.MainScreen);
    }

    public override void OnBackButtonClicked()
    {
        if (Array.Exists(_chooseASlot, hint => hint.IsActive))
            ResetSelection();
        else
            BackButtonClicked();
    }

    [CalledByContent]
    public void OpenInfo() => OpenInfo(_currentHeroData);

    private static void OpenInfo(HeroData? hero)
    {
        if (hero != null)
            CharacterCustomizationScreenNew.Open(hero);
    }

    public void OpenInfo(int slot)
    {
        if (Array.Exists(_chooseASlot, hint => hint.IsActive))
            ResetSelection();
        else
            OpenInfo(_presets[slot].HeroData);
    }

    /// <summary>Closes the menu, because its card has moved.</summary>
    [CalledByContent]
    public void OnScrolled(Vector2 place) => _contextMenu.Object.IsActive = false;

    /// <summary>Handles clicks outside of all cards.</summary>
    public void Pointer(PointerEvent e, PointerPhase phase)
    {
        if (!DialogMessageTutorial.TutorialActive)
            ResetSelection();
    }
}

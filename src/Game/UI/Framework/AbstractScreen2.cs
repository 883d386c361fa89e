using Game.UI;

namespace Game.UI2;

/// <summary>
/// A screen instantiated from a prefab of <see cref="UIScreensConfig"/>. It is hidden by disabling its canvases, so its
/// object stays active, and it keeps its open tabs and its data for when the player returns.
/// </summary>
public abstract class AbstractScreen2 : AbstractScreen
{
    public enum DummyEnum { }

    private readonly ObjectStateKeeper _stateKeeper = new();
    private ScreenData? _currentData;

    /// <summary>The tab last opened by <see cref="OpenTab{T}"/>.</summary>
    public int CurrentTab { get; set; }

    public bool isScreenEnabled { get; private set; }

    /// <summary>Raised at the end of every <see cref="Enable()"/>.</summary>
    public event Action? OnEnableEvent;

    /// <summary>The screen's id. Every screen overrides this.</summary>
    public virtual UIScreens GetScreenType()
    {
        Logger.LogError(
            "AbstractScreen2 screen named " + Object.Name + " has no GetScreenType implementation!"
        );
        return UIScreens.CreditsScreen;
    }

    /// <summary>The screen's tab areas with their descriptions.</summary>
    public virtual Dictionary<IUiTabOwner, UiTabViewBase> GetTabs() => [];

    /// <summary>Used when the screen is opened without data.</summary>
    public virtual ScreenData GetDefaultData() => new();

    internal void UseMusic(AudioClipPlayer? music) => _ambientPlayer ??= music;

    /// <summary>Called once after all screens have been instantiated.</summary>
    public virtual void InitScreen()
    {
        foreach ((IUiTabOwner owner, UiTabViewBase view) in GetTabs())
            owner.SpawnTabs(view, this);
    }

    /// <summary>
    /// Refreshes the content: called when the screen is shown and when the account changes while it is visible.
    /// </summary>
    public virtual void UpdateScreenData() { }

    /// <summary>Called when a battle starts.</summary>
    public virtual void BattleInit() { }

    /// <summary>Called after the battle's scene has been unloaded.</summary>
    public virtual void BattleUnInit() { }

    /// <summary>Called once, right after instantiation.</summary>
    public void OnSpawned()
    {
        _canvas = Object.Get<Canvas>();
        _stateKeeper.AddInstances<Canvas>(Object);
        _stateKeeper.AddInstances<Raycaster>(Object);
        _stateKeeper.AddInstances<Animator>(Object);
        _stateKeeper.AddInstances<Emitter>(Object);
        _stateKeeper.HideElements();
        _currentData = GetDefaultData();
        Init();
    }

    protected override void AwakeEvent()
    {
        base.AwakeEvent();
        _activationButton = null;
        _activeStateIndication = null;
        _newDataAlert = null;
        _showHomeButton = _showPlayButton = _enableBurgerMenu = _showShopButton = false;
        _shopButtonInteractable = _shopButtonWide = _shopButtonWideEvent = false;
        _showSafeZoneGradients = _multitouchEnabled = _onlineOnly = false;
        _fxBackground = null;
        _underConstruction = false;
    }

    /// <summary>Paints the hidden screen once, so that the first frame that shows it doesn't take long.</summary>
    public void PaintUnseen()
    {
        _stateKeeper.RestoreInitialState();
        App.Desktop?.PaintUnseen();
        _stateKeeper.HideElements();
    }

    public virtual void Enable()
    {
        isScreenEnabled = true;
        _stateKeeper.RestoreInitialState();
        UpdateScreenData();
        foreach (IUiTabOwner owner in GetTabs().Keys)
            owner.OpenCurrentTab();
        OnEnableEvent?.Invoke();
    }

    public override void Enable(int tabIndex, int dataId) => Enable();

    public override void Disable()
    {
        isScreenEnabled = false;
        _stateKeeper.HideElements();
        foreach (IUiTabOwner owner in GetTabs().Keys)
            owner.HideTab();
    }

    public override void OnDataChanged()
    {
        base.OnDataChanged();
        if (isScreenEnabled)
            UpdateScreenData();
    }

    public void SetScreenData(ScreenData? newData)
    {
        newData?.RestoreTabData(this);
        _currentData = newData;
    }

    /// <summary>Opens the tab that the caller requested and returns the area it belongs to.</summary>
    public IUiTabOwner? OpenTabFromData(ScreenData.UserTabData? tabData)
    {
        if (tabData == null)
            return null;
        if (!tabData.typeOfEnum.IsEnum)
        {
            Logger.LogError(
                "OpenTab (tabData) should use enums, but non-enum provided: " + tabData.typeOfEnum.Name
            );
            return null;
        }
        foreach (IUiTabOwner owner in GetTabs().Keys)
        {
            if (owner.GetTabType() != tabData.typeOfEnum)
                continue;
            owner.OpenTabWithData(tabData.valueOfEnum, tabData.tabData);
            return owner;
        }
        Logger.LogWarning(
            $"Failed to open tab from ScreenData: screen {GetType().Name} has no tab identified with {tabData.typeOfEnum.Name}"
        );
        return null;
    }

    public void OpenTab<T>(T value)
        where T : struct
    {
        if (!ScreenData.IsTabType<T>())
            return;
        foreach (IUiTabOwner owner in GetTabs().Keys)
        {
            if (owner.GetTabType() != typeof(T))
                continue;
            CurrentTab = Convert.ToInt32(value);
            owner.OpenTab(CurrentTab);
            return;
        }
    }

    /// <summary>
    /// The data that the screen was opened with, cast to its own type; the default data if it has another type.
    /// </summary>
    public T? CastData<T>()
        where T : ScreenData
    {
        if (_currentData is T data)
            return data;
        if (_currentData != null)
            Logger.LogError(
                $"Unexpected type of data provided to {GetType().Name} screen. Using default data."
            );
        _currentData = GetDefaultData() as T;
        if (_currentData == null)
            Logger.LogError(
                "Default screen data (GetDefaultData) does not match screen data type. Screen: "
                    + GetType().Name
            );
        return (T?)_currentData;
    }

    /// <summary>The data that the screen was opened with, updated with the tabs that are open now.</summary>
    public T? GetCurrentScreenData<T>()
        where T : ScreenData
    {
        _currentData?.SaveTabData(this);
        return (T?)_currentData;
    }

    /// <summary>Shows how much gold and how many gems the player has.</summary>
    protected static void ShowBalance(Text soft, Text hard)
    {
        soft.Value = UIConfig.Delimit(Account.Instance.SoftCurrency);
        hard.Value = UIConfig.Delimit(Account.Instance.HardCurrency);
    }

    public void ShopButtonClicked() => GameUI.OpenScreen(UIScreens.ShopScreen);

    [CalledByContent]
    public void HardCurrencyButtonClicked() => ShopScreenMainTab.OpenAndShow(EShopCategory.Ionites);

    [CalledByContent]
    public void SoftCurrencyButtonClicked() => ShopScreenMainTab.OpenAndShow(EShopCategory.Gold);
}

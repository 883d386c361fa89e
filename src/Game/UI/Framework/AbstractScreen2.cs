using Game.UI;

namespace Game.UI2;

/// <summary>
/// A screen made from a template of the catalogue. It is hidden by its canvases, not by its object, and keeps its
/// tabs and what it was opened with for a return.
/// </summary>
public abstract class AbstractScreen2 : AbstractScreen
{
    public enum DummyEnum { }

    private readonly ObjectStateKeeper _stateKeeper = new();
    private ScreenData? _currentData;

    /// <summary>The tab last opened by <see cref="OpenTab{T}"/>.</summary>
    public int CurrentTab { get; set; }

    public bool isScreenEnabled { get; private set; }

    /// <summary>At the end of every <see cref="Enable()"/>.</summary>
    public event Action? OnEnableEvent;

    /// <summary>Its own id. Each screen answers it.</summary>
    public virtual UIScreens GetScreenType()
    {
        Logger.LogError(
            "AbstractScreen2 screen named " + Object.Name + " has no GetScreenType implementation!"
        );
        return UIScreens.CreditsScreen;
    }

    /// <summary>Its tab areas: fields of the screen, each with its description.</summary>
    public virtual Dictionary<IUiTabOwner, UiTabViewBase> GetTabs() => [];

    /// <summary>What it shows when nobody says more.</summary>
    public virtual ScreenData GetDefaultData() => new();

    internal void UseMusic(AudioClipPlayer? music) => _ambientPlayer ??= music;

    /// <summary>Once, after all screens were made.</summary>
    public virtual void InitScreen()
    {
        foreach (var (owner, view) in GetTabs())
            owner.SpawnTabs(view, this);
    }

    /// <summary>Fills the screen anew: when it is shown, and when the account changes meanwhile.</summary>
    public virtual void UpdateScreenData() { }

    /// <summary>A battle begins.</summary>
    public virtual void BattleInit() { }

    /// <summary>The battle is over and gone.</summary>
    public virtual void BattleUnInit() { }

    /// <summary>Once, right after it was made from its template.</summary>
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

    public virtual void Enable()
    {
        isScreenEnabled = true;
        _stateKeeper.RestoreInitialState();
        UpdateScreenData();
        foreach (var owner in GetTabs().Keys)
            owner.OpenCurrentTab();
        OnEnableEvent?.Invoke();
    }

    public override void Enable(int tabIndex, int dataId) => Enable();

    public override void Disable()
    {
        isScreenEnabled = false;
        _stateKeeper.HideElements();
        foreach (var owner in GetTabs().Keys)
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

    /// <summary>Opens a tab that the opener asked for, and tells whose it is.</summary>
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
        foreach (var owner in GetTabs().Keys)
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
        if (!typeof(T).IsEnum)
        {
            Logger.LogError("OpenTab should use enums, but non-enum provided: " + typeof(T).Name);
            return;
        }
        foreach (var owner in GetTabs().Keys)
        {
            if (owner.GetTabType() != typeof(T))
                continue;
            CurrentTab = Convert.ToInt32(value);
            owner.OpenTab(CurrentTab);
            return;
        }
    }

    /// <summary>What it was opened with, as the screen's own kind of data; the default data if it is another kind.</summary>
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

    /// <summary>What it was opened with, and which tabs are open now.</summary>
    public T? GetCurrentScreenData<T>()
        where T : ScreenData
    {
        _currentData?.SaveTabData(this);
        return (T?)_currentData;
    }

    public void ShopButtonClicked() => GameUI.OpenScreen(UIScreens.ShopScreen);

    public void HardCurrencyButtonClicked() => ShopScreenMainTab.OpenAndShow(EShopCategory.Ionites);

    public void SoftCurrencyButtonClicked() => ShopScreenMainTab.OpenAndShow(EShopCategory.Gold);
}

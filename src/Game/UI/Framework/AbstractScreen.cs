namespace Game.UI;

/// <summary>A full-window screen. <see cref="UIManager"/> shows one at a time.</summary>
public abstract class AbstractScreen : Component
{
    /// <summary>Text key of the screen's name, for messages.</summary>
    [Authored]
    protected string _screenNameLocalizationKey = "";

    [Authored]
    protected Canvas? _canvas;

    protected Raycaster? _raycaster;

    /// <summary>A button outside this screen that opens it.</summary>
    [Authored]
    protected Button? _activationButton;

    /// <summary>Shown from the moment this screen starts to open until another one does.</summary>
    [Authored]
    protected FadeGroup? _activeStateIndication;

    [Authored]
    protected FadeGroup? _newDataAlert;

    [Authored]
    protected bool _showHomeButton = true;

    [Authored]
    protected bool _showPlayButton = true;

    [Authored]
    protected bool _enableBurgerMenu = true;

    [Authored]
    protected bool _showShopButton = true;

    [Authored]
    protected bool _shopButtonInteractable;

    [Authored]
    protected bool _shopButtonWide;

    [Authored]
    protected bool _shopButtonWideEvent;

    [Authored]
    protected bool _showSafeZoneGradients;

    /// <summary>Accepts multi-touch.</summary>
    [Authored]
    protected bool _multitouchEnabled;

    /// <summary>Can only be opened while the meta server is connected, or offline.</summary>
    [Authored]
    protected bool _onlineOnly;

    /// <summary>
    /// Clearing the colour buffer gives the screen a solid background; the 3D scene behind it is not rendered.
    /// </summary>
    [Authored]
    protected ClearMode _cameraClearFlags = ClearMode.Depth;

    /// <summary>Active only while this screen is shown.</summary>
    [Authored]
    protected SceneObject? _fxBackground;

    [Authored]
    protected bool _underConstruction;

    [Authored]
    protected AbstractScreenTab[] _tabs = [];

    [Authored]
    protected AudioClipPlayer? _ambientPlayer;

    [Authored]
    protected float _ambientStartDelay = 0.5f;

    [Authored]
    protected float _ambientStopDelay = 0.5f;

    private bool _hasNewData;
    private bool _initialized;

    public string ScreenNameLocalizationKey => _screenNameLocalizationKey;
    public Canvas? Canvas => _canvas;
    public Raycaster? Raycaster => _raycaster;
    public Button? ActivationButton => _activationButton;
    public FadeGroup? ActiveStateIndication => _activeStateIndication;
    public bool ShowHomeButton => _showHomeButton;
    public bool ShowPlayButton => _showPlayButton;
    public bool EnableBurgerMenu => _enableBurgerMenu;
    public bool ShowShopButton => _showShopButton;
    public bool ShopButtonInteractable => _showShopButton && _shopButtonInteractable;
    public bool ShopButtonWide => _showShopButton && _shopButtonWide && !ShopButtonWideEvent;

    /// <summary>The shop button's variant for an open event shop.</summary>
    public bool ShopButtonWideEvent => _shopButtonWideEvent && IsEventShopOpen;

    internal static bool IsEventShopOpen =>
        EventConfig.Instance is { IsDataInited: true } shop && Clock.Utc < shop.ShopExpirationDate;

    public bool ShowSafeZoneGradients => _showSafeZoneGradients;
    public bool MultitouchEnabled => _multitouchEnabled;
    public bool OnlineOnly => _onlineOnly;
    public ClearMode CameraClearFlags => _cameraClearFlags;
    public SceneObject? FxBackground => _fxBackground;
    public bool UnderConstruction => _underConstruction;
    public AbstractScreenTab[] Tabs => _tabs;
    public virtual AudioClipPlayer? AmbientPlayer => _ambientPlayer;
    public float AmbientStartDelay => _ambientStartDelay;
    public float AmbientStopDelay => _ambientStopDelay;
    public bool Initialized => _initialized;

    /// <summary>Shows a back button in place of the home button.</summary>
    public bool ShowBackButton { get; set; }

    public bool IsGuiVersion1 => this is not UI2.AbstractScreen2;
    public bool IsGuiVersion1ShopButton => IsGuiVersion1 && _showShopButton;

    protected override void OnWake() => AwakeEvent();

    protected virtual void AwakeEvent() { }

    /// <summary>The minimum player level to open this screen.</summary>
    public virtual int MinPlayerLevel => 0;

    public virtual bool IsBusy
    {
        get
        {
            if (!_canvas.Exists() || !_canvas.IsEnabled)
                return false;
            bool isBusy = false;
            foreach (AbstractScreenTab tab in _tabs)
                isBusy |= tab.IsBusy;
            return isBusy;
        }
    }

    public virtual bool HasNewData => _hasNewData;

    /// <summary>Called once when the UI starts.</summary>
    public virtual void Init()
    {
        _raycaster = _canvas.OrNull()?.Object.Get<Raycaster>();
        foreach (AbstractScreenTab tab in _tabs)
            tab.Init();
        UpdateNewDataIndicator(true, false);
    }

    /// <summary>Called once before the screen is first shown.</summary>
    public virtual void MandatoryInit()
    {
        foreach (AbstractScreenTab tab in _tabs)
            tab.MandatoryInit();
        for (int i = 0; i < _tabs.Length; i++)
        {
            AbstractScreenTab tab = _tabs[i];
            if (!tab.Toggle.Exists())
                continue;
            int index = i;
            tab.Toggle.onValueChanged += value => OnToggle(index, value);
            if (tab.Toggle.IsOn && _canvas is { IsEnabled: true })
                tab.Enable(-1);
            else
                tab.Disable(true, null);
        }
        _initialized = true;
    }

    /// <summary>Called each frame while the screen is visible.</summary>
    public virtual void UpdateScreen()
    {
        if (_tabs.Length == 0)
            return;
        bool isBusy = UIManager.Instance.IsBusy;
        foreach (AbstractScreenTab tab in _tabs)
        {
            if (tab.Enabled)
                tab.UpdateTab();
            if (tab.Toggle.Exists() && tab.Toggle.Object.IsActiveInTree)
                tab.Toggle.Interactable = !isBusy;
        }
    }

    /// <summary>Called each frame while the screen is visible, after all updates.</summary>
    public virtual void LateUpdateScreen() { }

    /// <summary>Called when the screen is shown.</summary>
    public virtual void Enable(int tabIndex, int dataId)
    {
        UpdateNewDataIndicator(false, true);
        SwitchCanvas(true);
        if (_tabs.Length > 0 && tabIndex >= _tabs.Length)
        {
            Logger.LogError("Tryed to call undefined tab");
            tabIndex = 0;
        }
        for (int i = 0; i < _tabs.Length; i++)
        {
            AbstractScreenTab tab = _tabs[i];
            tab.Toggle.OrNull()?.SetActive(i == tabIndex, true);
            if (i == tabIndex)
                tab.Enable(dataId);
            else
                tab.Disable(true, null);
            tab.OnScreenEnable();
        }
        UpdateScreen();
    }

    /// <summary>Called when another screen replaces this one.</summary>
    public virtual void Disable()
    {
        UpdateNewDataIndicator(false, false);
        SwitchCanvas(false);
        foreach (AbstractScreenTab tab in _tabs)
        {
            tab.Disable(true, null);
            tab.OnScreenDisable();
        }
        AnalyticsManager.Instance.EndTimedEvent(Object.Name);
    }

    /// <summary>Called when the account or the local settings change, even if the screen is hidden.</summary>
    public virtual void OnDataChanged()
    {
        foreach (AbstractScreenTab tab in _tabs)
            tab.OnDataChanged();
    }

    public virtual void OnToggle(int tabIndex, bool value)
    {
        if (!value || _tabs[tabIndex].Enabled)
            return;
        UIManager.Instance.SetActiveTabIndex(tabIndex);
        // Without an open tab the screen is just opening, and Enable opens the tab.
        if (Array.Find(_tabs, tab => tab.Enabled) is not { } open)
            return;
        open.Disable(true, null);
        open.Toggle.OrNull()?.SetActive(false, false);
        AbstractScreenTab chosen = _tabs[tabIndex];
        chosen.Enable(-1);
        Run(chosen.Show(null));
    }

    public virtual void OnPlayButtonClicked() => UIManager.Instance.PlayButtonClick("", false);

    public virtual void OnGroupButtonClicked() { }

    public virtual void OnHomeButtonClicked() => UIManager.Instance.HomeButtonClick();

    public virtual void OnBackButtonClicked() => UIManager.Instance.ActivatePreviousScreen(false);

    public virtual void UpdateNewDataIndicator(bool immediately, bool forceDisable)
    {
        _hasNewData = false;
        if (!forceDisable)
            foreach (AbstractScreenTab tab in _tabs)
                _hasNewData |= tab.HasNewData;
        _newDataAlert.OrNull()?.SetActive(_hasNewData, immediately, false);
    }

    public void ChangeTab(int tabIndex)
    {
        if (tabIndex >= 0 && tabIndex < _tabs.Length)
            OnToggle(tabIndex, true);
        else
            Logger.LogError("Trying to access nonexistent tab.");
    }

    public bool ShouldEnableBurgerMenu(int tabIndex) =>
        tabIndex >= 0 && tabIndex < _tabs.Length ? _tabs[tabIndex].ShowBurgerMenu : _enableBurgerMenu;

    public int GetTabIndex<T>()
        where T : AbstractScreenTab => Math.Max(0, Array.FindIndex(_tabs, t => t.GetType() == typeof(T)));

    private void SwitchCanvas(bool on)
    {
        if (_canvas.Exists())
            _canvas.IsEnabled = on;
        if (_raycaster.Exists())
            _raycaster.IsEnabled = on;
    }
}

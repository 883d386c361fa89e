using Game.Meta;

namespace Game.UI;

/// <summary>Shown after a match: opens a kit or the quests.</summary>
public sealed class QuestBar : Component
{
    private const int CommonQuestsTab = 0,
        ClanMissionsTab = 3;

    [Authored]
    private FadeGroup _fadeGroup = null!;

    [Authored]
    private SceneObject _kit = null!;

    [Authored]
    private SceneObject _quests = null!;

    [Authored]
    private SceneObject _alertObject = null!;

    [Authored]
    private SceneObject? _effect;

    private Canvas? _parentCanvas;
    private KitId _availableKitId;
    private bool _hasReadyCommonQuests,
        _isEffectActive,
        _returnable;

    /// <param name="returnable">The quests screen has a button that returns here.</param>
    public void Init(bool returnable)
    {
        _returnable = returnable;
        _parentCanvas = Object.GetAbove<Canvas>(true);
        UiElements.Show(_effect, false);
        Clan.onChanged += OnClanChange;
        OnAccountChange(false);
    }

    protected override void OnDestroyed() => Clan.onChanged -= OnClanChange;

    private void OnClanChange()
    {
        if (_parentCanvas.Exists() && _parentCanvas.IsEnabled && _parentCanvas.Object.IsActiveInTree)
            OnAccountChange(true);
    }

    public void Enable() => OnAccountChange(true);

    public void Disable() => UiElements.Show(_effect, false);

    public void OnAccountChange(bool canvasEnabled)
    {
        Account account = Account.Instance;
        _availableKitId = account.GetFirstAvailableKit();
        bool hasKit = _availableKitId != default;
        _fadeGroup.SetActive(true);
        _kit.IsActive = hasKit;
        _quests.IsActive = !hasKit;
        _hasReadyCommonQuests =
            account.HasReadyQuests(QuestsPoolData.QuestPeriod.Weekly)
            || account.HasReadyQuests(QuestsPoolData.QuestPeriod.Daily);
        _isEffectActive =
            hasKit
            || _hasReadyCommonQuests
            || !Clan.IsEmpty && (Clan.HasReadyClanMissions() || Clan.HasNewClanMissions);
        UpdateEffect(canvasEnabled);
    }

    public void UpdateEffect(bool canvasEnabled)
    {
        if (!canvasEnabled)
            return;
        UiElements.Show(_effect, _isEffectActive);
        _alertObject.IsActive = _isEffectActive;
    }

    [CalledByContent]
    private void OnClick()
    {
        UIManager screens = UIManager.Instance;
        if (!ServerConnection.CanAsk(online: true))
            screens.ShowConnectToChangeAccountMessage();
        else if (_availableKitId != default)
            OpenKit(_availableKitId);
        else
            screens.ActivateQuestsScreen(
                !_hasReadyCommonQuests && !Clan.IsEmpty && Clan.HasReadyClanMissions()
                    ? ClanMissionsTab
                    : CommonQuestsTab,
                -1,
                _returnable
            );
    }

    private static void OpenKit(KitId id)
    {
        UIManager screens = UIManager.Instance;
        Action endNotice = UIManager.ShowNotice("dialog_message_opening_kit");
        Account.Instance.OpenKit(
            id,
            rewards =>
            {
                endNotice();
                screens.ActivateKitOpeningScreen(KitsConfig.Instance.GetKit(id), rewards, null);
            },
            result =>
            {
                if (result == null)
                    screens.ShowDisconnectMessage();
                else
                    screens.ShowDialogMessage("dialog_message_error_during_open_kits");
            }
        );
    }
}

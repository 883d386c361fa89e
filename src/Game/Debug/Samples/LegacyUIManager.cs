/*
 * Stands in for the UI manager and opens legacy screens on demand. Get creates a component from
 * its prefab, sets it up by kind and caches it by type. Open builds on Get: it passes the screen
 * its data, hides a leftover action list and switches with ChangeScreen. The overrides route the
 * game's own requests to these two, so buttons inside a sample lead to legacy screens as well.
 */
using Game.Meta;

namespace Game.UI;

/// <summary>Opens legacy screens and dialogs, so that samples can show them. Each is created on first use.</summary>
internal sealed class LegacyUIManager : UIManager
{
    /// <summary>
    /// The key is the type alone. Asking again with another template returns the instance made from
    /// the first one.
    /// </summary>
    private readonly Dictionary<Type, Component> _created = [];

    /// <summary>
    /// The cast throws if another kind of UI manager is in place.
    /// </summary>
    public static new LegacyUIManager Instance => (LegacyUIManager)UIManager.Instance;

    /// <param name="template">Name of the prefab, if it differs from the type's.</param>
    public T Get<T>(string? template = null)
        where T : Component
    {
        if (_created.TryGetValue(typeof(T), out Component? known))
            return (T)known;
        SceneObject root = Assets.Get<SceneObject>(template ?? typeof(T).Name).Clone(UiCanvas.Object);
        root.IsActive = true;
        T created = root.Get<T>()!;
        // Stored before the set-up below, so that a nested request for the same type finds this
        // instance instead of cloning a second one.
        _created[typeof(T)] = created;
        // Only these types are initialized here; any other component is returned as cloned.
        switch (created)
        {
            case AbstractScreen screen:
                // Below the dialog of the current screens, which legacy screens use as well.
                root.Index = 0;
                screen.Init();
                screen.MandatoryInit();
                AddExternallyCreatedScreen(screen);
                // A screen made by Get alone stays invisible and takes no clicks.
                // ActivateOtherClan relies on such a screen to look up a tab.
                screen.Canvas!.IsEnabled = screen.Raycaster!.IsEnabled = false;
                break;
            case FoldoutActionListDialog actions:
                actions.Init();
                break;
            case LevelUpMessage level:
                level.Init();
                break;
            case PeriodicRewardMessage coins:
                coins.Init();
                break;
        }
        return created;
    }

    /// <param name="prepare">Passes the screen its data before it opens.</param>
    public void Open<T>(int tabIndex = 0, int dataId = -1, Action<T>? prepare = null)
        where T : AbstractScreen
    {
        // The order matters: the screen must exist to receive its data, and it needs the data
        // before ChangeScreen opens it. The action list is looked up in the cache rather than with
        // Get, so that it isn't created just to be hidden.
        T screen = Get<T>();
        prepare?.Invoke(screen);
        (_created.GetValueOrDefault(typeof(FoldoutActionListDialog)) as FoldoutActionListDialog)?.Hide(true);
        ChangeScreen(screen, tabIndex, dataId, true, false, null);
    }

    public override void ActivateKitScreen(int tabIndex, int dataId, bool skipOffer) =>
        Open<KitScreen>(tabIndex, dataId, shop => shop.SkipOffer = skipOffer);

    public override void ActivateGearScreen(int tabIndex, int dataId) => Open<GearScreen>(tabIndex, dataId);

    public override void ActivateKitOpeningScreen(
        KitData? data,
        KitItemsListData.Reward[] rewards,
        Action? callback
    ) => Open<KitOpeningScreen>(prepare: screen => screen.SetData(data, rewards, callback));

    /// <summary>
    /// False as well when there is no current screen.
    /// </summary>
    public override bool IsKitOpeningScreenActive() => CurrentState.screen is KitOpeningScreen;

    public override void ActivateRouletteScreen(MatchDoneEvent data, GameResultRewardsView? rewardsView) =>
        Open<RouletteScreen>(prepare: screen => screen.Init(data, rewardsView));

    public override void ActivateGameResultScreen(MatchDoneEvent? data, int tabIndex, bool fromFakeScreen) =>
        Open<GameResultScreen>(tabIndex, prepare: screen => screen.Init(data, fromFakeScreen));

    public override void ActivateOptionsScreen(int tabIndex) => Open<OptionsScreen>(tabIndex);

    public override void ActivateFeedbackScreen(int tabIndex, int dataId) =>
        Open<FeedbackScreen>(tabIndex, dataId);

    public override void ActivateClanScreen(int tabIndex, int dataId) => Open<ClanScreen>(tabIndex, dataId);

    public override void ActivateEmptyClanScreen(int tabIndex, int dataId) =>
        Open<EmptyClanScreen>(tabIndex, dataId);

    /// <summary>
    /// Get creates the clan screen if needed, because the index of the tab is asked from the screen
    /// itself. The clan to show is a static value of the tab, so the prepare step ignores its
    /// screen and sets that value before the tab opens.
    /// </summary>
    public override void ActivateOtherClan(ClanInfo clanInfo, bool byRespond) =>
        Open<ClanScreen>(Get<ClanScreen>().GetTabIndex<ClanScreenOtherClanTab>(), prepare: _ =>
            ClanScreenOtherClanTab.ClanViewInfo = new(clanInfo, byRespond)
        );

    public override void ActivateClanSettingsScreen(int tabIndex, int dataId) =>
        Open<ClanSettingsScreen>(tabIndex, dataId);

    public override void ActivateClanShopScreen(int tabIndex, int dataId) =>
        Open<ClanShopScreen>(tabIndex, dataId);

    public override void ShowClaimPeriodicRewardDialogMessage(Action action) =>
        Get<PeriodicRewardMessage>().Show(action);

    public override void HideClaimPeriodicRewardDialogMessage() => Get<PeriodicRewardMessage>().Hide();

    public override void ShowEquipNowMessage(EquipNowMessage.EquipData data) =>
        Get<EquipNowMessage>().TryToShow(data, false);

    public override void ShowFoldoutActionListDialog(
        FoldoutActionListDialogButton.Data[] buttonsData,
        string header,
        bool immediately
    ) => Get<FoldoutActionListDialog>().Show(buttonsData, header, immediately);

    /// <summary>
    /// Always reports true, since the message is shown unconditionally.
    /// </summary>
    public override bool ShowLevelUpMessage(int level, Action accepted)
    {
        Get<LevelUpMessage>().Show(level, accepted);
        return true;
    }

    public override void HideLevelUpMessage() => Get<LevelUpMessage>().Hide();

    public override void ShowTogglesMessage(
        string message,
        DialogToggleElement.ElementData[] toggles,
        Action<bool[]> confirmed
    ) => Get<DialogMessage>().Show(message, HideBefore(confirmed), null, toggles);

    public override void ShowMinRatingMessage(string message, Action<int> confirmed, int ratingLevel) =>
        Get<DialogMessage>().Show(message, HideBefore(confirmed), null, ratingLevel);

    /// <summary>
    /// Wraps an answer callback so that the dialog closes first. There is one shared DialogMessage,
    /// so if the callback asks another question, hiding afterwards would close that new question.
    /// With three toggles, for example, the dialog is hidden and then confirmed receives their bool
    /// array unchanged.
    /// </summary>
    private Action<T> HideBefore<T>(Action<T> confirmed) =>
        answer =>
        {
            Get<DialogMessage>().Hide();
            confirmed(answer);
        };
}

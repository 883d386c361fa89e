/*
 * Forwards requests for older screens and dialogs to Older, which opens a screen by its type or
 * hands out a dialog to show. While Older is null, the null-conditional calls skip the whole
 * request, including its arguments and callbacks, so callers need no check of their own. Questions
 * that expect an answer share AskInOlderDialog, which shows an error prompt instead if there is no
 * older dialog. The methods with empty bodies at the end do nothing, whether Older is set or not.
 */
using Game.Meta;
using Game.UI;

namespace Game;

// Where the older screens want to lead, and what they ask for. In the game nothing comes of it.
public sealed partial class UIManager
{
    /// <summary>There only while a developer looks at the older screens.</summary>
    internal OlderScreens? Older { get; set; }

    /// <summary>
    /// The prompt for missing shards leads here with skipOffer set to true. Without Older, its
    /// confirm button therefore opens nothing.
    /// </summary>
    public void ActivateKitScreen(int tabIndex, int dataId, bool skipOffer) =>
        Older?.Open<KitScreen>(tabIndex, dataId, shop => shop.SkipOffer = skipOffer);

    public void ActivateGearScreen(int tabIndex, int dataId) => Older?.Open<GearScreen>(tabIndex, dataId);

    public void ActivateKitOpeningScreen(
        KitData? data,
        KitItemsListData.Reward[] rewards,
        Action? callback
    ) => Older?.Open<KitOpeningScreen>(prepare: screen => screen.SetData(data, rewards, callback));

    /// <summary>
    /// Looks at the current state rather than at Older. It turns true once EnableScreen has stored
    /// the screen, which in a faded change is after the first fade.
    /// </summary>
    public bool IsKitOpeningScreenActive() => _currentState.screen is KitOpeningScreen;

    public void ActivateRouletteScreen(MatchDoneEvent data, GameResultRewardsView? rewardsView) =>
        Older?.Open<RouletteScreen>(prepare: screen => screen.Init(data, rewardsView));

    public void ActivateOptionsScreen(int tabIndex) => Older?.Open<OptionsScreen>(tabIndex);

    public void ActivateFeedbackScreen(int tabIndex, int dataId) =>
        Older?.Open<FeedbackScreen>(tabIndex, dataId);

    public void ActivateClanScreen(int tabIndex, int dataId) => Older?.Open<ClanScreen>(tabIndex, dataId);

    public void ActivateEmptyClanScreen(int tabIndex, int dataId) =>
        Older?.Open<EmptyClanScreen>(tabIndex, dataId);

    /// <summary>
    /// The tab is looked up by its type, so reordering the clan tabs doesn't break this. Older.Get
    /// needs no null check, because its call is an argument of Older?.Open and isn't evaluated when
    /// Older is null.
    /// </summary>
    public void ActivateOtherClan(ClanInfo clanInfo, bool byRespond) =>
        Older?.Open<ClanScreen>(Older.Get<ClanScreen>().GetTabIndex<ClanScreenOtherClanTab>(), prepare: _ =>
            ClanScreenOtherClanTab.ClanViewInfo = new(clanInfo, byRespond)
        );

    public void ActivateClanSettingsScreen(int tabIndex, int dataId) =>
        Older?.Open<ClanSettingsScreen>(tabIndex, dataId);

    public void ActivateClanShopScreen(int tabIndex, int dataId) =>
        Older?.Open<ClanShopScreen>(tabIndex, dataId);

    public void ShowClaimPeriodicRewardDialogMessage(Action action) =>
        Older?.Get<PeriodicRewardMessage>().Show(action);

    public void HideClaimPeriodicRewardDialogMessage() => Older?.Get<PeriodicRewardMessage>().Hide();

    public void ShowEquipNowMessage(EquipNowMessage.EquipData data) =>
        Older?.Get<EquipNowMessage>().TryToShow(data, false);

    public void ShowFoldoutActionListDialog(
        FoldoutActionListDialogButton.Data[] buttonsData,
        string header,
        bool immediately
    ) => Older?.Get<FoldoutActionListDialog>().Show(buttonsData, header, immediately);

    /// <returns>Whether there is something to accept.</returns>
    public bool ShowLevelUpMessage(int level, Action accepted)
    {
        // When this is skipped, accepted is never called. A caller that gets false has to carry on
        // by itself.
        Older?.Get<LevelUpMessage>().Show(level, accepted);
        return Older != null;
    }

    public void HideLevelUpMessage() => Older?.Get<LevelUpMessage>().Hide();

    /// <summary>A list to tick.</summary>
    public void ShowTogglesMessage(
        string message,
        DialogToggleElement.ElementData[] toggles,
        Action<bool[]> confirmed
    ) => AskInOlderDialog(confirmed, (dialog, answer) => dialog.Show(message, answer, null, toggles));

    /// <summary>A division to choose.</summary>
    /// <param name="ratingLevel">Number of the one to begin with.</param>
    public void ShowMinRatingMessage(string message, Action<int> confirmed, int ratingLevel) =>
        AskInOlderDialog(confirmed, (dialog, answer) => dialog.Show(message, answer, null, ratingLevel));

    /// <summary>The newer dialog has no such question: the player is told that it didn't work.</summary>
    private void AskInOlderDialog<T>(Action<T> confirmed, Action<DialogMessage, Action<T>> ask)
    {
        // The pattern fails both when Older is null and when it has no such dialog. In the other
        // branch confirmed is never called, so callers can't count on an answer.
        if (Older?.Get<DialogMessage>() is { } dialog)
            ask(dialog, answer =>
            {
                // Hidden before the answer is passed on, so that confirmed may show this same
                // dialog again. In the reverse order the new question would be closed at once.
                dialog.Hide();
                confirmed(answer);
            });
        else
            UI2.DialogMessageScreen.ShowOkPrompt("ERROR", "Work in progress", Ok);
    }

    // What these led to is gone altogether.

    public void ActivateCreditsScreen() { }

    public void ActivateQuestsScreen(int tabIndex, int dataId, bool showBackButton) { }

    public void ActivateFriendsScreen(int tabIndex, int dataId, bool showBackButton) { }

    public void ActivateLoadoutCustomizationScreen() { }

    public void ShowClanMissionSelectHeroDialog(HeroData hero, ClanMissionData? mission, bool fromClans) { }

    public void TryShowCalendarMessages() { }
}

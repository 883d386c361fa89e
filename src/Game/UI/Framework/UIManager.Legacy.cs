using Game.Meta;
using Game.UI;

namespace Game;

// Called by legacy screens and dialogs. Nothing in the game opens those, so these methods do nothing.
public partial class UIManager
{
    public virtual void ActivateKitScreen(int tabIndex, int dataId, bool skipOffer) { }

    public virtual void ActivateGearScreen(int tabIndex, int dataId) { }

    public virtual void ActivateKitOpeningScreen(
        KitData? data,
        KitItemsListData.Reward[] rewards,
        Action? callback
    ) { }

    public virtual bool IsKitOpeningScreenActive() => false;

    public virtual void ActivateRouletteScreen(MatchDoneEvent data, GameResultRewardsView? rewardsView) { }

    public virtual void ActivateOptionsScreen(int tabIndex) { }

    public virtual void ActivateFeedbackScreen(int tabIndex, int dataId) { }

    public virtual void ActivateClanScreen(int tabIndex, int dataId) { }

    public virtual void ActivateEmptyClanScreen(int tabIndex, int dataId) { }

    public virtual void ActivateOtherClan(ClanInfo clanInfo, bool byRespond) { }

    public virtual void ActivateClanSettingsScreen(int tabIndex, int dataId) { }

    public virtual void ActivateClanShopScreen(int tabIndex, int dataId) { }

    public virtual void ShowClaimPeriodicRewardDialogMessage(Action action) { }

    public virtual void HideClaimPeriodicRewardDialogMessage() { }

    public virtual void ShowEquipNowMessage(EquipNowMessage.EquipData data) { }

    public virtual void ShowFoldoutActionListDialog(
        FoldoutActionListDialogButton.Data[] buttonsData,
        string header,
        bool immediately
    ) { }

    /// <returns>Whether a dialog was shown, which then calls <paramref name="accepted"/>.</returns>
    public virtual bool ShowLevelUpMessage(int level, Action accepted) => false;

    public virtual void HideLevelUpMessage() { }

    public void ActivateCreditsScreen() { }

    public void ActivateQuestsScreen(int tabIndex, int dataId, bool showBackButton) { }

    public void ActivateFriendsScreen(int tabIndex, int dataId, bool showBackButton) { }

    public void ActivateLoadoutCustomizationScreen() { }

    public void ShowClanMissionSelectHeroDialog(HeroData hero, ClanMissionData? mission, bool fromClans) { }

    public void TryShowCalendarMessages() { }

    /// <summary>Asks the player to tick entries of a list.</summary>
    public virtual void ShowTogglesMessage(
        string message,
        DialogToggleElement.ElementData[] toggles,
        Action<bool[]> confirmed
    ) => ShowUnsupportedDialog();

    /// <summary>Asks the player for a division.</summary>
    /// <param name="ratingLevel">Index of the division that is selected at first.</param>
    public virtual void ShowMinRatingMessage(string message, Action<int> confirmed, int ratingLevel) =>
        ShowUnsupportedDialog();

    private static void ShowUnsupportedDialog() =>
        UI2.DialogMessageScreen.ShowOkPrompt("ERROR", "Work in progress", Ok);
}

using Game.Meta;

namespace Game;

// Where the older screens want to lead. No way in the game goes there: the player stays where he is.
public sealed partial class UIManager
{
    public void ActivateKitScreen(int tabIndex, int dataId, bool skipOffer) { }

    public void ActivateGearScreen(int tabIndex, int dataId) { }

    public void ActivateKitOpeningScreen(
        KitData? data,
        KitItemsListData.Reward[] rewards,
        Action? callback
    ) { }

    public void ActivateOptionsScreen(int tabIndex) { }

    public void ActivateCreditsScreen() { }

    public void ActivateQuestsScreen(int tabIndex, int dataId, bool showBackButton) { }

    public void ActivateFriendsScreen(int tabIndex, int dataId, bool showBackButton) { }

    public void ActivateFeedbackScreen(int tabIndex, int dataId) { }

    public void ActivateClanScreen(int tabIndex, int dataId) { }

    public void ActivateEmptyClanScreen(int tabIndex, int dataId) { }

    public void ActivateOtherClan(ClanInfo clanInfo, bool byRespond) { }

    public void ActivateClanSettingsScreen(int tabIndex, int dataId) { }

    public void ActivateClanShopScreen(int tabIndex, int dataId) { }

    public void ShowClaimPeriodicRewardDialogMessage(Action action) { }

    public void HideClaimPeriodicRewardDialogMessage() { }
}

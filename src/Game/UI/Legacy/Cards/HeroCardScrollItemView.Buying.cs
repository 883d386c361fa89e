/*
 * Handles the three buttons of a hero card. The skins button opens an owned hero through the
 * card's click event and otherwise falls through to the purchase, which shares one method with
 * upgrades; isUpgrade selects only the messages and effects. The handlers do nothing while the UI
 * is busy or the card has no hero.
 */
namespace Game.UI;

// Button handlers: skins, purchase, upgrades.
public abstract partial class HeroCardScrollItemView
{
    /// <summary>Opens the skins of an owned hero, or offers to buy a locked one.</summary>
    private void OnSkinsButtonClick()
    {
        if (Item == null || UIManager.Instance.IsBusy)
            return;
        // A card that nobody listens to has nothing to open, so it takes the purchase path too.
        if (!Owned.isUnlocked || !HasClickHandler)
        {
            OnUpgradeButtonClick(false);
            return;
        }
        Account.Instance.SetHeroIsNotNew(Item.id);
        RaiseClick();
    }

    private void OnUpgradeButtonClick(bool isUpgrade)
    {
        // There is no next step at the highest level.
        if (UIManager.Instance.IsBusy || Item is not { } hero || NextStep is not { } next)
            return;
        // Only shards are compared here; the soft currency amount is just sent along with the
        // request.
        if (!CardPurchase.IsFree && Account.Instance.GetHeroShards(hero.id) < next.requiredShards)
        {
            UIManager.Instance.NotEnoughShardsToBuy(hero.name, isUpgrade, hero.id, hero.rarity);
            return;
        }
        UIManager.Instance.ShowPerformingOperationMessage();
        Account.Instance.UnlockHero(
            hero.id,
            next.requiredShards,
            next.requiredSoftCurrency,
            () =>
            {
                UIManager.Instance.HideDialogMessage();
                // An upgrade replays the skin change effect. A first purchase selects the hero and
                // offers to equip it, and with 0 busy seconds the card does not block clicks
                // afterwards.
                if (isUpgrade)
                    UiElements.Restart(_skinChangedEffect);
                else
                    OnSuccessfullBuy(
                        new() { equipmentType = EquipNowMessage.EquipmentType.Hero, heroId = hero.id },
                        busySeconds: 0
                    );
                hero.isRecommendation = false;
            },
            result => CardPurchase.ShowFailure(result, hero, isUpgrade),
            hero.isRecommendation
        );
    }

    private void OnReturnAwakeButtonClick()
    {
        if (Item == null || UIManager.Instance.IsBusy || Owned.missionState is HeroData.MissionState.Ready)
            return;
        // Only a hero on a mission has one to look up; a resting hero opens the dialog with null.
        ClanMissionData? mission =
            Owned.missionState == HeroData.MissionState.Mission
                ? QuestsConfig.Instance.GetClanMission(new(Owned.missionId))
                : null;
        UIManager.Instance.ShowClanMissionSelectHeroDialog(Item, mission, false);
    }
}

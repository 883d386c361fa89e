using Game.UI2;

namespace Game.UI;

// What its buttons do.
public abstract partial class HeroCardScrollItemView
{
    /// <summary>Opens the hero. One that isn't there yet is offered instead.</summary>
    private void OnSkinsButtonClick()
    {
        if (Item == null || UIManager.Instance.IsBusy)
            return;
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
        // After the last level there is nothing to buy.
        if (UIManager.Instance.IsBusy || Item is not { } hero || NextStep is not { } next)
            return;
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
                if (isUpgrade)
                    Part.Restart(_skinChangedEffect);
                else
                    OnSuccessfullBuy(
                        new() { equipmentType = EquipNowMessage.EquipmentType.Hero, heroId = hero.id },
                        busySeconds: 0
                    );
                hero.isRecommendation = false;
            },
            result => CardPurchase.TellFailure(result, hero, isUpgrade),
            hero.isRecommendation
        );
    }

    private void OnReturnAwakeButtonClick()
    {
        if (Item == null || UIManager.Instance.IsBusy || Owned.missionState is HeroData.MissionState.Ready)
            return;
        ClanMissionData? mission =
            Owned.missionState == HeroData.MissionState.Mission
                ? QuestsConfig.Instance.GetClanMission(new(Owned.missionId))
                : null;
        UIManager.Instance.ShowClanMissionSelectHeroDialog(Item, mission, false);
    }
}

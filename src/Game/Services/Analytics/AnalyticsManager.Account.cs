using Game;

namespace Utils;

// What the account reports.
public sealed partial class AnalyticsManager
{
    [Pending("reports the event")]
    public void OnLogin() { }

    [Pending("reports the event")]
    public void OnMetaDisconnected(int code, string reason) { }

    [Pending("reports the event")]
    public void OnMetaError(string message) { }

    [Pending("reports the event")]
    public void SetAvatar(AvatarId id) { }

    [Pending("reports the event and books the currency")]
    public void BuyWeaponLevel(
        WeaponId id,
        int level,
        PriceType priceType,
        int price,
        bool isRecommendation
    ) { }

    [Pending("reports the event")]
    public void UnlockHeroLevel(HeroId id, int level) { }

    [Pending("reports the event and books the currency")]
    public void KitPurchasedForVirtual(
        KitData? kit,
        KitItemsListData.Reward[] rewards,
        bool isRecommendation
    ) { }

    [Pending("reports the event and books the rewards")]
    public void PromocodeActivate(bool status, string code, KitItemsListData.Reward[] rewards) { }

    [Pending("reports the event and books the rewards")]
    public void ClaimQuestReward(
        QuestId id,
        QuestsPoolData.QuestPeriod type,
        int allQuestsCount,
        int typeQuestsCount,
        KitItemsListData.Reward[] rewards
    ) { }

    [Pending("reports the event")]
    public void ChangePeriodicQuest(QuestId id) { }

    [Pending("reports the event and books the compensation")]
    public void RecycleWeaponUpgrades(WeaponId id, int level, KitItemsListData.Reward[] compensation) { }

    [Pending("reports how the match went")]
    public void MatchFinished(Game.Meta.MatchDoneEvent result) { }

    [Pending("reports that no result came")]
    public void NoMatchDoneEvent() { }
}

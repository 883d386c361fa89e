using Game.Meta;
using Reward = Game.KitItemsListData.Reward;

namespace Game;

// Draws rewards from the lists of kits and adds them to the account.
internal sealed partial class OfflineServer
{
    private const int DaysOfWeek = 7;

    /// <summary>Maximum depth of nested lists.</summary>
    private const int MaxDepth = 8;

    private int Level => PlayerProgressionConfig.Instance.GetLevel(account.experience);

    private void Earn(int soft, int hard)
    {
        account.softCurrency += soft;
        account.totalSoftCurrency += soft;
        account.hardCurrency += hard;
        account.totalHardCurrency += hard;
    }

    private Reward[] Open(KitId id) =>
        KitsConfig.Instance.GetKit(id) is { } kit
            ? [.. kit.additionalListIds.Prepend(kit.itemsListId).SelectMany(list => Draw(list))]
            : [];

    /// <summary>Draws rewards from a list and adds them to the account.</summary>
    private IEnumerable<Reward> Draw(KitItemsListId id, int depth = 0)
    {
        if (KitsConfig.Instance.GetKitItemsListData(id) is not { items.Length: > 0 } list || depth > MaxDepth)
            return [];
        List<Reward> rewards = [];
        for (int i = 0; i < Math.Max(1, list.resultCount); i++)
        {
            KitItemsListData.Item item = Pick(list.items);
            if (item.type == KitRewardType.ItemsList)
                rewards.AddRange(Draw(item.itemsList, depth + 1));
            else
                rewards.Add(Give(MakeReward(item)));
        }
        return rewards;
    }

    private static KitItemsListData.Item Pick(KitItemsListData.Item[] items)
    {
        float drawn = RandomUtils.Next(items.Sum(item => item.weight));
        foreach (KitItemsListData.Item item in items)
            if ((drawn -= item.weight) < 0)
                return item;
        return items[^1];
    }

    private Reward MakeReward(KitItemsListData.Item item)
    {
        Reward reward = item.ToReward(
            RandomUtils.Next(item.minValue, Math.Max(item.minValue, item.maxValue) + 1)
        );
        if (item.type != KitRewardType.HeroRarityShards)
            return reward;
        HeroData[] heroes = Array.FindAll(GameDataConfig.Instance.heroes, row => row.rarity == item.rarity),
            needy = Array.FindAll(heroes, NeedsShards);
        if (needy.Length > 0)
            heroes = needy;
        return reward with
        {
            type = KitRewardType.HeroShards,
            heroId = heroes.Length > 0 ? RandomUtils.PickRandom(heroes).id : GameConfig.AnyValidHeroId,
        };
    }

    /// <summary>Whether the hero's shards are not enough for the maximum level yet. Levels don't use them up.</summary>
    private bool NeedsShards(HeroData hero)
    {
        Meta.Account.Hero owned = GetHero(hero.id.value);
        return owned.level < hero.upgrades.Length
            && owned.shards < hero.upgrades.Sum(step => step.requiredShards);
    }

    /// <returns>The reward that the player actually received.</returns>
    private Reward Give(Reward reward)
    {
        KitRewardsConvertationConfig worth = KitRewardsConvertationConfig.Instance;
        switch (reward.type)
        {
            case KitRewardType.SoftCurrency:
                Earn(reward.value, 0);
                break;
            case KitRewardType.HardCurrency:
                Earn(0, reward.value);
                break;
            case KitRewardType.EventCurrency:
                account.eventCurrency += reward.value;
                account.totalEventCurrency += reward.value;
                break;
            case KitRewardType.HeroShards
                when GameDataConfig.Instance.GetHero(reward.heroId) is { } hero && !NeedsShards(hero):
                return GiveGoldInstead(worth.heroToCurrency * reward.value);
            case KitRewardType.HeroShards:
                GetHero(reward.heroId.value).shards += reward.value;
                break;
            case KitRewardType.Weapon:
                account.weaponUpgradePoints += reward.weaponShards;
                break;
            case KitRewardType.WeaponBlueprint:
                account.weaponUpgradePoints += reward.count;
                break;
            case KitRewardType.Avatar when !Unlock(ref account.avatars, reward.avatarId.value):
            case KitRewardType.Flag when !Unlock(ref account.flags, reward.flagId.value):
            case KitRewardType.Emoji when !Unlock(ref account.emojiItems, reward.emojiItemId.value):
                return GiveGoldInstead(worth.avatarToCurrency);
            case KitRewardType.VanityItem when !Unlock(ref account.vanityItems, reward.vanityItemId.value):
            case KitRewardType.HeroSkin when !Unlock(ref account.heroSkins, reward.heroSkinId.value):
                return GiveGoldInstead(worth.heroSkinToCurrency);
            case KitRewardType.WeaponSkin when !Unlock(ref account.weaponSkins, reward.skinId.value):
                return GiveGoldInstead(worth.weaponSkinToCurrency);
            case KitRewardType.EquipItem:
                GetStock(reward.equipItemId.value).count++;
                break;
            case KitRewardType.PremiumPass:
                account.hasPremium = true;
                account.premiumExpirationTimerSeconds += (uint)reward.premiumPassMinutes * 60;
                RenewPremium();
                break;
        }
        return reward;
    }

    /// <summary>Whether the offline account gives rewards of this type.</summary>
    internal static bool Gives(KitRewardType type) =>
        type
            is not (
                KitRewardType.Ability
                or KitRewardType.Hero
                or KitRewardType.ClubPass
                or KitRewardType.ClanMissionsProgress
                or KitRewardType.ClanPointDoublers
                or KitRewardType.KitRewardSource
            );

    private Reward GiveGoldInstead(int amount) =>
        Give(new() { type = KitRewardType.SoftCurrency, value = amount });

    /// <returns>False if the player already owned it.</returns>
    private static bool Unlock<T>(ref T[] items, int id)
        where T : Meta.Account.Unlockable, new()
    {
        if (Array.Exists(items, item => item.id == id && item.isUnlocked))
            return false;
        items = [.. items.Where(item => item.id != id), new() { id = id, isUnlocked = true }];
        return true;
    }

    private Meta.Account.Hero GetHero(int id) =>
        Get(ref account.heroes, hero => hero.id == id, () => new() { id = id });

    /// <summary>Null if the reward is not available yet.</summary>
    private Reward[]? GetFreeReward(AbstractRequest request)
    {
        switch (request)
        {
            case ClaimDailyMarathonRewardRequest
                when account.secondsUntilDailyMarathonReward == 0
                    && FreeRewardsConfig.Instance.dailyMarathonRewards is { Length: > 0 } days:
                account.secondsUntilDailyMarathonReward = (uint)
                    FreeRewardsConfig.Instance.dailyMarathonPeriodSeconds;
                return DrawNextDay(days, ref account.claimedDailyMarathonRewards);
            case ClaimDailyRewardRequest
                when account.secondsUntilDailyReward == 0
                    && ShopConfig.Instance.dailyBonus is { dailyBonusRewards.Length: > 0 } bonus:
                account.secondsUntilDailyReward = (uint)bonus.dailyBonusPeriodSeconds;
                CountPurchase(default);
                return DrawNextDay(bonus.dailyBonusRewards, ref account.claimedDailyRewards);
            case ClaimVictoryChestRewardRequest when account.numVictoryChests > 0:
                account.numVictoryChests--;
                CountPurchase(FreeRewardsConfig.Instance.victoryChestKit);
                return Open(FreeRewardsConfig.Instance.victoryChestKit);
            case ClaimDailyMarathonRewardRequest or ClaimDailyRewardRequest or ClaimVictoryChestRewardRequest:
                // not due yet
                return null;
            default:
                LogUnknown(request);
                return null;
        }
    }

    private Reward[] DrawNextDay(DailyBonusItemListData[] days, ref int claimed)
    {
        DailyBonusItemListData day = days[claimed % days.Length];
        // Wraps after whole weeks, because the counter is serialized as a byte.
        claimed = (claimed + 1) % (DaysOfWeek * 36);
        return [.. Draw(day.id)];
    }

    private bool TryBuy(AbstractRequest request)
    {
        switch (request)
        {
            case BuyKitForVirtual purchase:
                BuyKitForVirtual.Response answer = Answer(purchase);
                answer.result = Pay(purchase);
                answer.account = account;
                if (answer.IsSuccess)
                {
                    CountPurchase(purchase.kitId);
                    answer.rewards = Open(purchase.kitId);
                }
                return true;
            case OpenKitRequest open:
                RewardsResponse<OpenKitRequest.ResultType> opened = Answer(open);
                opened.account = account;
                if (Array.Find(account.kits, kit => kit.id == open.kitId.value) is not { count: > 0 } held)
                {
                    opened.result = OpenKitRequest.ResultType.NoAvailableKits;
                    return true;
                }
                held.count--;
                opened.rewards = Open(open.kitId);
                return true;
            default:
                return false;
        }
    }

    private BuyResultType Pay(BuyKitForVirtual purchase)
    {
        if (KitsConfig.Instance.GetKit(purchase.kitId) is not { } kit)
            return BuyResultType.ItemNotPurchasable;
        if (kit.type is not (KitData.Type.Soft or KitData.Type.Hard or KitData.Type.Event))
            return BuyResultType.ItemNotPurchasable;
        if (kit.isOneTime && Array.Exists(account.kits, held => held.id == kit.id.value && held.wasPurchased))
            return BuyResultType.AlreadyPurchased;
        if (Level < kit.minPlayerLevel)
            return BuyResultType.NotEnoughPlayerLevel;
        int price = kit.GetActualVirtualPrice();
        if (price != purchase.price)
            return BuyResultType.WrongPriceType;
        ref long balance = ref account.hardCurrency;
        ref long spent = ref account.hardCurrencySpent;
        if (kit.type == KitData.Type.Soft)
        {
            balance = ref account.softCurrency;
            spent = ref account.softCurrencySpent;
        }
        else if (kit.type == KitData.Type.Event)
        {
            balance = ref account.eventCurrency;
            spent = ref account.eventCurrencySpent;
        }
        if (balance < price)
            return kit.type == KitData.Type.Soft
                ? BuyResultType.NotEnoughSoftCurrency
                : BuyResultType.NotEnoughHardCurrency;
        balance -= price;
        spent += price;
        if (Array.Find(account.kits, held => held.id == kit.id.value) is { } known)
            known.wasPurchased = true;
        else
            account.kits = [.. account.kits, new() { id = kit.id.value, wasPurchased = true }];
        return BuyResultType.Success;
    }

    private bool TryClaim(AbstractRequest request)
    {
        switch (request)
        {
            case ClaimLevelupRewardRequest levelUp:
                RewardsResponse<ClaimLevelupRewardRequest.ResultType> levelAnswer = Answer(levelUp);
                levelAnswer.account = account;
                levelAnswer.result = CanClaim(levelUp.levelNumber)
                    ? default
                    : ClaimLevelupRewardRequest.ResultType.NoReward;
                if (levelAnswer.IsSuccess)
                {
                    account.claimedLevelupRewards = [.. account.claimedLevelupRewards, levelUp.levelNumber];
                    levelAnswer.rewards = [.. Draw(GetRange(levelUp.levelNumber)!.kitItemsListId)];
                }
                return true;
            case ClaimQuestRewardRequest quest:
                RewardsResponse<ClaimQuestRewardRequest.ResultType> questAnswer = Answer(quest);
                questAnswer.account = account;
                questAnswer.result = ClaimQuest(quest.questId, out questAnswer.rewards);
                return true;
            case ClaimSubLeagueReachedRewardRequest league:
                RewardsResponse<ClaimSubLeagueReachedRewardRequest.ResultType> leagueAnswer = Answer(league);
                leagueAnswer.account = account;
                int id = league.subLeagueId.value;
                if (!account.leagueReachedRewardsAvailable.Contains(id))
                {
                    leagueAnswer.result = ClaimSubLeagueReachedRewardRequest.ResultType.NoReward;
                    return true;
                }
                account.leagueReachedRewardsAvailable =
                [
                    .. account.leagueReachedRewardsAvailable.Where(other => other != id),
                ];
                account.leagueReachedRewardsClaimed = [.. account.leagueReachedRewardsClaimed, id];
                leagueAnswer.rewards = Open(
                    LeagueConfig.Instance.GetSubLeague(league.subLeagueId)?.leagueReachedReward ?? default
                );
                return true;
            case ClaimLeagueSeasonEndRewardRequest season:
                RewardsResponse<ClaimLeagueSeasonEndRewardRequest.ResultType> seasonAnswer = Answer(season);
                seasonAnswer.account = account;
                SubLeagueId reached = new(account.seasonFinishedRewardSubLeague);
                if (account.seasonFinishedRewardSeason == 0)
                {
                    seasonAnswer.result = ClaimLeagueSeasonEndRewardRequest.ResultType.NoReward;
                    return true;
                }
                account.seasonFinishedRewardSeason = 0;
                if (LeagueConfig.Instance.GetSubLeague(reached) is { } place)
                    seasonAnswer.rewards =
                    [
                        .. Open(place.endSeasonReward),
                        .. (account.hasPremium ? place.premiumEndSeasonRewards : []).SelectMany(Open),
                    ];
                return true;
            default:
                return false;
        }
    }

    private bool CanClaim(int level) =>
        level <= Level && !account.claimedLevelupRewards.Contains(level) && GetRange(level) != null;

    private static PlayerProgressionConfig.LevelupRangeRewardData? GetRange(int level) =>
        PlayerProgressionConfig
            .Instance.LevelupReward.rewardRanges.Where(range => range.minLevel <= level)
            .MaxBy(range => range.minLevel);
}

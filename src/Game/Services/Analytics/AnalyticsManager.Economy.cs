/*
 * Reports income, spending, purchases and claimed rewards, and raises the publisher's metrics.
 * Amount reduces a reward list to one sum per currency, and CurrencyEarned sends the sums that are
 * not zero. Buying a weapon level, an ability or a kit sends its own event and then CurrencySpent.
 * CurrencySpent and CurrencyPurchased share two stored numbers per currency, the amount bought and
 * the amount spent since then, so a kit must report its price before its rewards.
 */
using Game;
using Game.Meta;
using Account = Game.Account;
using ItemType = Game.Meta.BuyItemLevelRequest.ItemType;
using Reward = Game.KitItemsListData.Reward;

namespace Utils;

// Events about income, spending and rewards.
public sealed partial class AnalyticsManager
{
    // Suffixes of the storage keys, after the name of a currency.
    private const string EarnedKey = "EarnedByLastPremiumPurchase";
    /// <summary>
    /// The full key is the currency's name plus this suffix, such as
    /// HardSpentSinceLastPremiumPurchase. CurrencySpent builds it from a string and
    /// CurrencyPurchased from the enum, so that string must equal the enum member's name, or the
    /// two would use different entries.
    /// </summary>
    private const string SpentKey = "SpentSinceLastPremiumPurchase";
    private const string ClanCurrency = "Clan";

    private static readonly PriceType[] Currencies = [PriceType.Soft, PriceType.Hard, PriceType.Event];

    private static int Amount(IEnumerable<Reward> rewards, PriceType currency)
    {
        // A currency other than Soft and Hard falls to the last arm and counts event currency, so
        // pass only members of Currencies.
        KitRewardType type = currency switch
        {
            PriceType.Soft => KitRewardType.SoftCurrency,
            PriceType.Hard => KitRewardType.HardCurrency,
            _ => KitRewardType.EventCurrency,
        };
        // Soft rewards of 100 and 50 beside a Hard reward of 5 give 150 for Soft; no matching
        // reward gives 0. Sum is checked, so a total beyond the int range throws
        // OverflowException.
        return rewards.Where(reward => reward.type == type).Sum(reward => reward.value);
    }

    public void CurrencyEarned(PriceType currency, int value, string sourceType)
    {
        // Dropping zero here lets callers pass a currency without rewards or an absent bonus
        // untested; a negative value would still be sent.
        if (value != 0)
            Report(
                "CurrencyEarned",
                ("currencyType", $"{currency}"),
                ("value", value),
                ("sourceType", sourceType)
            );
    }

    public void CurrencyEarned(IEnumerable<Reward> rewards, string sourceType)
    {
        // Enumerates the rewards once per currency, three times in all, so the sequence must be
        // repeatable, and a lazy query runs again each time.
        foreach (PriceType currency in Currencies)
            CurrencyEarned(currency, Amount(rewards, currency), sourceType);
    }

    public void CurrencySpent(
        string currencyType,
        int price,
        string itemType,
        string itemName,
        string itemUpgrade,
        bool isRecommendation = false,
        bool onSale = false
    )
    {
        // The event carries the total before this purchase, and the price is added afterwards:
        // with 30 spent and a price of 20 it reports 30 and stores 50.
        int spent = Prefs.GetInt(currencyType + SpentKey);
        Report(
            "CurrencySpent",
            ("currencyType", currencyType),
            ("value", price),
            ("itemTypeName", itemType),
            ("itemName", itemName),
            ("itemUpgradeName", itemUpgrade),
            ("isRecommendation", isRecommendation),
            ("onSale", onSale),
            ("currencyEarnedByLastPremiumPurchase", Prefs.GetInt(currencyType + EarnedKey)),
            ("currencySpentSinceLastPremiumPurchase", spent)
        );
        Prefs.Set(currencyType + SpentKey, spent + price);
    }

    /// <summary>Purchases accumulate until currency is spent.</summary>
    private void CurrencyPurchased(IReadOnlyCollection<Reward> rewards)
    {
        foreach (PriceType currency in Currencies)
        {
            int sum = Amount(rewards, currency);
            if (sum <= 0)
                continue;
            int earned = sum;
            // If nothing was spent since the last purchase, the amounts add up: 100 and then 50
            // store 150. After spending, the amount starts over, so 50 stores 50 and the spent
            // total returns to 0.
            if (Prefs.GetInt(currency + SpentKey) < 1)
                earned += Prefs.GetInt(currency + EarnedKey);
            else
                Prefs.Set(currency + SpentKey, 0);
            Prefs.Set(currency + EarnedKey, earned);
            Prefs.Save();
            // Reports just this purchase, not the accumulated amount in earned.
            CurrencyEarned(currency, sum, "Purchase");
        }
    }

    public void BuyWeaponLevel(
        ItemType weaponType,
        WeaponId weaponId,
        int weaponLevel,
        PriceType priceType,
        int price,
        bool isRecommendation
    )
    {
        Report(
            "BuyWeaponLevel",
            ("weaponId", weaponId.value),
            ("weaponLevel", weaponLevel),
            ("priceType", priceType),
            ("price", price)
        );
        CurrencySpent(
            $"{priceType}",
            price,
            $"{weaponType}",
            weaponId.GetName() ?? "",
            $"{weaponLevel}",
            isRecommendation
        );
    }

    public void UnlockHeroLevel(HeroId heroId, int heroLevel) =>
        Report("UnlockHeroLevel", ("hero", heroId.GetName()), ("heroLevel", heroLevel));

    public void BuyAbility(AbilityId abilityId, PriceType priceType, int price, bool isRecommendation)
    {
        string ability = abilityId.GetName() ?? "";
        Report("BuyAbility", ("ability", ability), ("priceType", priceType), ("price", price));
        CurrencySpent($"{priceType}", price, "Ability", ability, "", isRecommendation);
    }

    /// <param name="upgradeName">Text key of the upgrade's name.</param>
    public void UpgradeAbility(
        AbilityId abilityId,
        string upgradeName,
        int upgradeLevel,
        PriceType priceType,
        int price
    )
    {
        // "ability_upgrade_range_name" becomes "range", and level 2 gives the item upgrade
        // "range_2". The helpers are called through their class to stay clear of string's own
        // TrimStart and TrimEnd, which strip sets of characters, not whole prefixes.
        string ability = abilityId.GetName() ?? "",
            upgrade = AnalyticsExtensions.TrimEnd(
                AnalyticsExtensions.TrimStart(upgradeName, "ability_upgrade_"),
                "_name"
            );
        Report(
            "UpgradeAbility",
            ("ability", ability),
            ("upgradeName", upgrade),
            ("upgradeLevel", upgradeLevel),
            ("priceType", priceType),
            ("price", price)
        );
        CurrencySpent($"{priceType}", price, "AbilityUpgrade", ability, $"{upgrade}_{upgradeLevel}");
    }

    public void KitPurchasedForVirtual(KitData? kit, Reward[] rewards, bool isRecommendation)
    {
        // Without a kit the rewards go unreported as well.
        if (kit == null)
            return;
        int price = kit.GetActualVirtualPrice();
        Try(() => SendKit("kitPurchase"));
        HandleUniqueEvent("FirstTimeKitIsBought", () => SendKit("FirstTimeKitIsBought"));
        // Spending comes before the purchase: when a kit grants the currency it is paid in, its
        // price is counted against the previous purchase, and CurrencyPurchased then starts the
        // totals afresh. In the reverse order the price would be charged to the new amount.
        CurrencySpent($"{kit.type}", price, "Kit", kit.id.GetName() ?? "", "", isRecommendation, kit.OnSale);
        CurrencyPurchased(rewards);

        void SendKit(string name) =>
            Send(
                name,
                EventParams.balances,
                ("kitId", kit.id.value),
                ("kitName", kit.name),
                ("currency", kit.type),
                ("onSale", kit.OnSale),
                ("price", price),
                ("isRecommendation", isRecommendation)
            );
    }

    public void RecycleWeaponUpgrades(WeaponId weaponId, int weaponLevel, Reward[] rewards)
    {
        Report("RecycleWeaponUpgrades", ("weapon", weaponId.GetName()), ("weaponLevel", weaponLevel));
        CurrencyEarned(rewards, "RecycleWeaponUpgrades");
    }

    public void PromocodeOpen() => Report("PromocodeOpen");

    public void PromocodeClose(bool status, string code)
    {
        // An empty code leaves the promocode parameter out; code must not be null.
        if (code.Length > 0)
            Report("PromocodeClose", ("status", status ? 1 : 0), ("promocode", code));
        else
            Report("PromocodeClose", ("status", status ? 1 : 0));
    }

    public void PromocodeActivate(bool status, string code, Reward[] rewards)
    {
        Report("PromocodeActivate", ("status", status ? 1 : 0), ("promocode", code));
        // Runs whatever the status is, so a failed activation must come with an empty reward list,
        // not null.
        CurrencyEarned(rewards, "Promocode");
    }

    private static int Division => PlayerProgressionConfig.Instance.GetRatingLevel(Account.Instance.Rating);

    public void ClaimPeriodicReward(Reward[] rewards)
    {
        Report(
            "ClaimPeriodicReward",
            ("claimedPeriodicRewards", Account.Instance.ClaimedPeriodicRewards),
            ("division", Division)
        );
        // The sum must already contain the premium bonus, which is split off to be counted under
        // its own source: 150 with a bonus of 50 gives 100 as PeriodicReward and 50 as Premium.
        // Without premium the bonus is 0 and its event is dropped.
        int sum = Amount(rewards, PriceType.Soft);
        int bonus = Account.Instance.HasPremium ? PlayerProgressionConfig.Instance.PremiumPassBonusReward : 0;
        CurrencyEarned(PriceType.Soft, sum - bonus, "PeriodicReward");
        CurrencyEarned(PriceType.Soft, bonus, "Premium");
    }

    public void ClaimDailyReward(Reward[] rewards)
    {
        Report("ClaimDailyReward", ("claimedDailyRewards", Account.Instance.ClaimedDailyRewards));
        CurrencyEarned(rewards, "DailyReward");
    }

    public void ClaimEventReward(Reward[] rewards)
    {
        Report("ClaimEventReward", ("claimedEventRewards", Account.Instance.ClaimedEventRewards));
        CurrencyEarned(rewards, "EventReward");
    }

    public void ClaimQuestReward(
        QuestId questId,
        QuestsPoolData.QuestPeriod questType,
        int allQuestsCount,
        int typeQuestsCount,
        Reward[] rewards
    )
    {
        Report(
            "ClaimQuestReward",
            ("questId", questId.value),
            ("questType", questType),
            ("allQuestsCount", allQuestsCount),
            ("typeQuestsCount", typeQuestsCount)
        );
        CurrencyEarned(rewards, "Quest");
    }

    public void ChangePeriodicQuest(QuestId questId) =>
        Report("ChangePeriodicQuest", ("questId", questId.value));

    public static void ChestReceivedForCompletedDailyMissions() =>
        AddMetric(OstrelManager.Metric.ChestReceivedForCompletedDailyMissions);

    public static void AnyHeroSwapInTeam() => AddMetric(OstrelManager.Metric.AnyHeroSwapInTeam);

    public static void AnyShopPurchaseWithGold() => AddMetric(OstrelManager.Metric.AnyShopPurchaseWithGold);

    public static void AnyShopPurchaseWithCrystals() =>
        AddMetric(OstrelManager.Metric.AnyShopPurchaseWithCrystals);

    /// <summary>Increments a metric of the publisher and logs it.</summary>
    public static void AddMetric(OstrelManager.Metric metric)
    {
        // Tested before Instance is touched, so a metric is neither logged nor counted while the
        // service is off.
        if (!OstrelManager.IsOn)
            return;
        Logger.Log($"Ostrel: Add metric {metric}");
        OstrelManager.Instance.AddMetric(metric, 1);
    }

    public void OfferShow(OffersConfig.Offer offer, OffersConfig.Offer.Context context) =>
        Report(
            "OfferShow",
            ("offerId", offer.id),
            ("offerType", $"{offer.type}"),
            ("contextType", context.type),
            ("rewardKitId", WithId<KitIdEnum>(offer.rewardKitId.value))
        );

    public void OfferClick(OffersConfig.Offer offer, OffersConfig.Offer.Context? context, bool purchase)
    {
        string? kit = WithId<KitIdEnum>(offer.rewardKitId.value);
        // Without a context the contextType key is left out instead of being sent as null.
        if (context == null)
            Report("OfferClick", ("offerId", offer.id), ("rewardKitId", kit), ("purchase", purchase));
        else
            Report(
                "OfferClick",
                ("offerId", offer.id),
                ("contextType", context.type),
                ("rewardKitId", kit),
                ("purchase", purchase)
            );
    }

    public void RecommendationClickEvent(
        string recommendationType,
        PriceType priceType,
        uint price,
        int itemId
    ) =>
        Report(
            "RecommendationClick",
            ("recommendationType", recommendationType),
            ("priceType", priceType),
            ("price", price),
            ("itemId", itemId)
        );

    public void TeaserClick(int teaserIndex) => Report("TeaserClick", ("teaserIndex", teaserIndex));

    public void RouletteAttempt(MatchDoneEvent.RouletteResult[] results, bool afterVideoAds)
    {
        // The pattern rejects null, an empty array and a first result in the Ignore state;
        // otherwise it binds the first result, whose energy is reported.
        if (results is not [{ state: not MatchDoneEvent.RouletteResultState.Ignore } first, ..])
            return;
        // The result is the unbroken run of successes from the start: if only the second of three
        // results is not a success, it is 1.
        Report(
            "RouletteAttempt",
            ("result", results.TakeWhile(r => r.state == MatchDoneEvent.RouletteResultState.Success).Count()),
            ("energy", first.energy),
            ("afterVideoAds", afterVideoAds)
        );
        // Rewards are taken from all results, including those after the run of successes.
        CurrencyEarned(results.SelectMany(r => r.rewards), afterVideoAds ? "RouletteAds" : "Roulette");
    }

    public void InstantAdsAttempt(Reward[] rewards) => CurrencyEarned(rewards, "InstantAds");
}

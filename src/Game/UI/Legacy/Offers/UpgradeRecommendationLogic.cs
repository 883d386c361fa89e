using static Game.RecommendationsConfig;

namespace Game.UI;

/// <summary>Collects everything the player can currently buy or upgrade, and picks a weighted random entry.</summary>
public sealed class UpgradeRecommendationLogic : IDisposable
{
    public enum Filter
    {
        GearRecommendations,
        ShopAndOffers,
    }

    /// <summary>Recommendations of the same item are equal, whatever the price.</summary>
    public abstract record Recommendation
    {
        public float Weight { get; init; }
        public int Price { get; init; }
        public PriceType PriceType { get; init; }

        public virtual bool Equals(Recommendation? other) => other?.GetType() == GetType();

        public override int GetHashCode() => GetType().GetHashCode();
    }

    public sealed record WeaponRecommendation(WeaponId weaponId) : Recommendation;

    public sealed record AbilityRecommendation(AbilityId abilityId) : Recommendation;

    public sealed record HeroRecommendation(HeroId heroId) : Recommendation;

    public sealed record KitRecommendation(KitId kitId, KitRecommendation.Type type) : Recommendation
    {
        public enum Type
        {
            Sale,
            Hard,
            Soft,
            Event,
        }
    }

    public sealed record OfferRecommendation(int offerId) : Recommendation;

    private readonly Filter _filter;
    private readonly List<Recommendation> _soft = [];
    private readonly List<Recommendation> _hard = [];
    private readonly List<Recommendation> _event = [];
    private readonly List<Recommendation> _offers = [];

    public UpgradeRecommendationLogic(Filter filter)
    {
        _filter = filter;
        Config.onRequestToAddOfferRecommendation += AddOfferRecommendation;
        Config.onRequestToRemoveOfferRecommendation += RemoveOfferRecommendation;
    }

    private static RecommendationsConfig Config => RecommendationsConfig.Instance;

    private (float Weight, List<Recommendation> List)[] Pairs =>
        _filter == Filter.GearRecommendations
            ?
            [
                (Config.softCurrencyRecomnendationWeight, _soft),
                (Config.hardCurrencyRecommendationWeight, _hard),
            ]
            :
            [
                (Config.softCurrencyRecomnendationWeight, _soft),
                (Config.hardCurrencyRecommendationWeight, _hard),
                (Config.offerRecommendationWeight, _offers),
                (Config.eventCurrencyRecommendationWeight, _event),
            ];

    public int RecommendationsCount => Pairs.Sum(pair => pair.List.Count);

    public void Dispose()
    {
        Config.onRequestToAddOfferRecommendation -= AddOfferRecommendation;
        Config.onRequestToRemoveOfferRecommendation -= RemoveOfferRecommendation;
    }

    public static RecommendationWeights GetWeights(PriceType type) =>
        type switch
        {
            PriceType.Soft => Config.softCurrencyRecommendationWeights,
            PriceType.Hard => Config.hardCurrencyRecommendationWeights,
            _ => Config.eventCurrencyRecommendationWeights,
        };

    public void OnAccountChange()
    {
        Rebuild(_soft, PriceType.Soft);
        Rebuild(_hard, PriceType.Hard);
        if (_filter != Filter.ShopAndOffers)
            return;
        // Event kits can't be bought after the event.
        _event.Clear();
        if (!EventConfig.Instance.IsEventEnded)
            Rebuild(_event, PriceType.Event);
        _offers.RemoveAll(offer => GetKit(offer) is { } kit && !KitsScreenTab.ShouldShowKit(kit, false));
    }

    /// <summary>Keeps only the most expensive items that the player can afford.</summary>
    private void Rebuild(List<Recommendation> list, PriceType type)
    {
        IEnumerable<Recommendation> found =
            _filter == Filter.GearRecommendations
                ? [.. GetWeapons(type), .. GetAbilities(type)]
                : GetKits(type);
        Recommendation[] best =
        [
            .. found.OrderByDescending(one => one.Price).Take(Config.recommendationsSelectionSize),
        ];
        list.Clear();
        list.AddRange(best);
    }

    private static long GetBalance(PriceType type) =>
        type switch
        {
            PriceType.Soft => Account.Instance.SoftCurrency,
            PriceType.Hard => Account.Instance.HardCurrency,
            _ => Account.Instance.EventCurrency,
        };

    private static IEnumerable<Recommendation> GetWeapons(PriceType type)
    {
        Account account = Account.Instance;
        int playerLevel = PlayerProgressionConfig.Instance.GetLevel(account.Experience);
        // Secondary weapons come with their heroes and aren't sold.
        foreach (GameConfig.Weapon entry in GameConfig.Instance.primaryWeapons)
        {
            if (GameDataConfig.Instance.GetWeapon(entry.id) is not { } weapon)
                continue;
            int level = account.GetWeaponLevel(entry.id);
            WeaponId[] blockers =
                level > 0 ? entry.upgradeRecommendationBlockers : entry.buyRecommendationBlockers;
            if (
                Array.Exists(blockers, account.IsWeaponUnlocked)
                || level == 0 && IsLocked(entry)
                || weapon.upgrades.ElementAtOrDefault(level) is not { } step
                || step.minPlayerLevel > playerLevel
            )
                continue;
            int price = (int)(type == PriceType.Soft ? step.softPrice : step.hardPrice);
            if (price > 0 && price <= GetBalance(type))
                yield return new WeaponRecommendation(entry.id)
                {
                    Weight =
                        level > 0 ? GetWeights(type).weaponUpgradeWeight : GetWeights(type).weaponBuyWeight,
                    Price = price,
                    PriceType = type,
                };
        }
    }

    /// <summary>One of the two required weapons is enough to unlock it.</summary>
    private static bool IsLocked(GameConfig.Weapon entry)
    {
        WeaponId[] needed = Array.FindAll([entry.unlockDependency, entry.additionalUnlockDependency], id =>
            id.value != 0
        );
        return needed.Length > 0 && !Array.Exists(needed, Account.Instance.IsWeaponUnlocked);
    }

    private static IEnumerable<Recommendation> GetAbilities(PriceType type)
    {
        foreach (GameConfig.Ability entry in GameConfig.Instance.abilities)
        {
            if (
                AbilitiesConfig.Instance.GetAbility(entry.id) is not { } ability
                || Account.Instance.IsAbilityUnlocked(entry.id)
            )
                continue;
            int price = type == PriceType.Soft ? ability.softPrice : ability.hardPrice;
            if (price > 0 && price <= GetBalance(type))
                yield return new AbilityRecommendation(entry.id)
                {
                    Weight = GetWeights(type).abilityBuyWeight,
                    Price = price,
                    PriceType = type,
                };
        }
    }

    private static IEnumerable<Recommendation> GetKits(PriceType type)
    {
        (GameConfig.Kit[] entries, KitData.Type kind, KitRecommendation.Type look) = type switch
        {
            PriceType.Soft => (
                GameConfig.Instance.softCurrencyKits,
                KitData.Type.Soft,
                KitRecommendation.Type.Soft
            ),
            PriceType.Hard => (
                GameConfig.Instance.hardCurrencyKits,
                KitData.Type.Hard,
                KitRecommendation.Type.Hard
            ),
            _ => (GameConfig.Instance.eventOfferKits, KitData.Type.Event, KitRecommendation.Type.Event),
        };
        foreach (GameConfig.Kit entry in entries)
            if (
                KitsConfig.Instance.GetKit(entry.id) is { } kit
                && kit.type == kind
                && (type != PriceType.Event || kit.Timer > 0)
                && kit.GetActualVirtualPrice() <= GetBalance(type)
                && KitsScreenTab.ShouldShowKit(kit, false)
            )
                yield return new KitRecommendation(kit.id, look)
                {
                    Weight = GetWeights(type).kitBuyWeight,
                    Price = kit.GetActualVirtualPrice(),
                    PriceType = type,
                };
    }

    private static KitData? GetKit(Recommendation one) =>
        one is OfferRecommendation offer && OffersConfig.Instance.GetOffer(offer.offerId) is { } found
            ? KitsConfig.Instance.GetKit(found.rewardKitId)
            : null;

    public void AddOfferRecommendation(int offerId)
    {
        OfferRecommendation offer = new(offerId) { Weight = 1 };
        if (!_offers.Contains(offer) && OffersConfig.Instance.GetOffer(offerId) != null && !IsEnding(offer))
            _offers.Add(offer);
    }

    public void RemoveOfferRecommendation(int offerId) => _offers.Remove(new OfferRecommendation(offerId));

    /// <summary>True if the offer would expire while it is shown.</summary>
    private static bool IsEnding(Recommendation offer)
    {
        if (GetKit(offer) is not { } kit)
            return false;
        int time = Config.recommendationShowTimeout;
        return kit.Timer > 0 && kit.Timer < time
            || kit.type == KitData.Type.Event
                && (
                    EventConfig.Instance.IsEventEnded
                    || (EventConfig.Instance.ExpirationDate - Clock.Utc).TotalSeconds < 2 * time
                );
    }

    /// <summary>
    /// Picks a list by its weight, then an entry by its own. Null if there is nothing to recommend.
    /// </summary>
    public Recommendation? PeakRecommendation()
    {
        _offers.RemoveAll(IsEnding);
        (float Weight, List<Recommendation> List)[] pairs = Array.FindAll(Pairs, pair =>
            pair.List.Count > 0 && pair.Weight > 0
        );
        return pairs.Length == 0 ? null : Draw(Draw(pairs, pair => pair.Weight).List, one => one.Weight);
    }

    /// <summary>Tries to avoid the current recommendation, which can be listed once per currency.</summary>
    public Recommendation? PeakAnother(Recommendation? shown)
    {
        const int MostDraws = 10;
        Recommendation? drawn = PeakRecommendation();
        for (int i = 1; i < MostDraws && drawn != null && drawn == shown; i++)
            drawn = PeakRecommendation();
        return drawn;
    }

    private static T Draw<T>(IReadOnlyList<T> from, Func<T, float> weight)
    {
        float left = RandomUtils.Next(from.Sum(weight));
        foreach (T one in from)
            if ((left -= weight(one)) <= 0)
                return one;
        return from[^1];
    }
}

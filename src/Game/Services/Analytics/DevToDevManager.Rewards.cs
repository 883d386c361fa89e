/*
 * Builds the "Reward" and "Upgrade" events for what the player gains and what upgrades cost. For
 * rewards, Figures translates a kit reward into a RewardFigures, patches build theirs directly,
 * and AddFigures writes both under the same keys. The two upgrade methods fill in a pair of
 * currencies themselves. All balances are read from Account.Instance, so ResultAmount is the
 * balance after the change only if the account was updated before the call.
 */
using Reward = Game.KitItemsListData.Reward;

namespace Game;

// Events about rewards, and currency spent on upgrades.
public sealed partial class DevToDevManager
{
    /// <summary>
    /// CurrencyType is the broad group and Currency the exact item, such as "Equipment" and
    /// "Equipment_of_" plus a name. A ResultAmount of -1 means that no balance is reported for this
    /// kind of reward.
    /// </summary>
    internal readonly record struct RewardFigures(
        int Delta,
        long ResultAmount,
        string Currency,
        string CurrencyType
    );

    /// <summary>
    /// Adds one event per reward, so a kit with three rewards gives three events and an empty one
    /// gives none.
    /// </summary>
    public void AddRewardMetric(string typeGeneral, IEnumerable<Reward> rewards, KitId kitId)
    {
        // Checked before the loop, so that the sequence is not even enumerated when nothing would
        // be sent.
        if (!IsSending)
            return;
        foreach (Reward reward in rewards)
            Add("Reward", data =>
            {
                RewardFigures figures = Figures(reward);
                AddPlayer(data);
                data["TypeGeneral"] = typeGeneral;
                // A default id has the value 0 and gives "Other"; callers without a kit, such as
                // the daily chest, rely on this. Kit 12 gives its name followed by ".12".
                data["TypeSpecific"] = kitId.value >= 1 ? $"{kitId.GetName()}.{kitId.value}" : "Other";
                data["MapType"] = "Other";
                AddFigures(data, figures);
            });
    }

    /// <param name="delta">In soft currency.</param>
    public void AddRewardMetricForPatches(int delta, bool afterAd) => Add("Reward", data =>
        {
            AddPlayer(data);
            data["TypeGeneral"] = "Patches";
            // Premium and the ad are independent, so each of the four combinations has its own
            // name.
            data["TypeSpecific"] = (Account.Instance.HasPremium, afterAd) switch
            {
                (true, true) => "PremiumWithAds",
                (true, false) => "Premium",
                (false, true) => "Ads",
                _ => "Base",
            };
            // Patches are tied to the last map, whereas kit rewards write "Other" here.
            data["MapType"] = LastPlayedMap;
            AddFigures(data, new(delta, Account.Instance.SoftCurrency, "Gold", "Gold"));
        });

    private static void AddFigures(Dictionary<string, object?> data, RewardFigures figures)
    {
        data["Delta"] = figures.Delta;
        data["ResultAmount"] = figures.ResultAmount;
        data["CurrencyType"] = figures.CurrencyType;
        data["Currency"] = figures.Currency;
        AddTime(data);
        data["Exp"] = Account.Instance.Experience;
        data["VictoryPoints"] = Account.Instance.VictoryPointsAvailable;
    }

    /// <summary>
    /// Chooses the amount, balance and names by the reward's type. Each type reads only its own id
    /// field of the reward.
    /// </summary>
    internal static RewardFigures Figures(Reward reward)
    {
        Account account = Account.Instance;
        // Equipment counts as 1 gained, and its balance is the sum of all stacks with that id:
        // stacks of 2 and 3 give 5. Blueprints take the gain from count instead of value; their
        // Currency names the rarity, but the balance is the WeaponUpgradePoints shared by all
        // rarities. An unlisted type gives -1 for both numbers.
        return reward.type switch
        {
            KitRewardType.SoftCurrency => new(reward.value, account.SoftCurrency, "Gold", "Gold"),
            KitRewardType.HardCurrency => new(reward.value, account.HardCurrency, "Ionites", "Ionites"),
            KitRewardType.Flag => Thing("Flag", reward.flagId.GetName(), "Flag"),
            KitRewardType.Emoji => Thing("Emoji", reward.emojiItemId.GetName(), "Emoji"),
            KitRewardType.HeroShards => new(
                reward.value,
                account.GetHeroShards(reward.heroId),
                $"CharacterCards_of_{reward.heroId.GetName()}",
                "CharacterCards"
            ),
            KitRewardType.WeaponSkin => Thing("WeaponSkin", reward.skinId.GetName(), "WeaponSkin"),
            KitRewardType.Avatar => Thing("Avatar", reward.avatarId.GetName(), "PlayerAvatar"),
            KitRewardType.HeroSkin => Thing("HeroSkin", reward.heroSkinId.GetName(), "CharacterSkin"),
            KitRewardType.EquipItem => new(
                1,
                account.EquipItems.Where(item => item.id == reward.equipItemId).Sum(item => item.count),
                $"Equipment_of_{reward.equipItemId.GetName()}",
                "Equipment"
            ),
            KitRewardType.WeaponBlueprint => new(
                reward.count,
                account.WeaponUpgradePoints,
                $"Schematics_of_{WeaponBlueprintConfig.Instance.GetItem(reward.weaponBlueprintId.value)?.rarity}",
                "Schematics"
            ),
            _ => new(-1, -1, "Other", "Other"),
        };

        // For unlocks that are owned rather than counted: the gain is 1 and the balance -1. A null
        // name leaves nothing after "_of_".
        static RewardFigures Thing(string kind, string? name, string type) =>
            new(1, -1, $"{kind}_of_{name}", type);
    }

    /// <summary>
    /// Needs the account in its state after the upgrade, because the new level and both balances
    /// come from it. Costs are positive: paying 300 out of 1000 gives a Delta of 300 and a
    /// ResultAmount of 700.
    /// </summary>
    public void AddRewardMetricHeroUpgrade(HeroData hero, HeroData.UpgradeData upgrade) =>
        Add("Upgrade", data =>
        {
            Account account = Account.Instance;
            string? name = hero.id.GetName();
            AddPlayer(data);
            data["Hero"] = name;
            data["TypeGeneral"] = "HeroUpgrade";
            data["TypeSpecific"] = name;
            data["LevelNew"] = account.GetHeroLevel(hero.id);
            data["Currency"] = "Gold";
            data["Delta"] = upgrade.requiredSoftCurrency;
            data["ResultAmount"] = account.SoftCurrency;
            data["Currency02"] = "HeroShards";
            data["Delta02"] = upgrade.requiredShards;
            data["ResultAmount02"] = account.GetHeroShards(hero.id);
            AddTime(data);
        });

    public void AddRewardMetricWeaponUpgrade(WeaponData weapon, WeaponData.UpgradeData upgrade) =>
        Add("Upgrade", data =>
        {
            Account account = Account.Instance;
            AddPlayer(data);
            // The hero is found by searching for one that carries the weapon in either slot. The
            // first match wins, and without a match the value is null.
            data["Hero"] = Array
                .Find(GameDataConfig.Instance.heroes, hero =>
                    hero.firstWeapon == weapon.id || hero.secondWeapon == weapon.id
                )
                ?.id.GetName();
            data["TypeGeneral"] = "WeaponUpgrade";
            data["TypeSpecific"] = weapon.id.GetName();
            data["LevelNew"] = account.GetWeaponLevel(weapon.id);
            data["Currency"] = "Gold";
            data["Delta"] = (long)upgrade.softPrice;
            data["ResultAmount"] = account.SoftCurrency;
            data["Currency02"] = "WeaponShards";
            data["Delta02"] = (long)upgrade.requiredShards;
            // The same balance that Figures reports for blueprints under "Schematics".
            data["ResultAmount02"] = account.WeaponUpgradePoints;
            AddTime(data);
        });
}

using Look = Game.KitData.VisualType;
using Reward = Game.KitItemsListData.Reward;

namespace Game.UI;

/// <summary>
/// Adds entries that legacy screens can show but the shipped catalogues lack: bundles, an event, a roulette,
/// teasers.
/// </summary>
internal static class SampleCatalogue
{
    private const uint Day = 24 * 3600;

    public static KitData Chest => KitsConfig.Instance.kits.First(kit => kit.rarity == ItemRarity.Epic);

    /// <summary>A hero that the sample account doesn't own.</summary>
    private static HeroData Hero => GameDataConfig.Instance.GetHero(GameConfig.Instance.heroes[^1].id)!;

    public static void Fill()
    {
        AddKits();
        AddEvent();
        AddGearDetails();
        KitItemsListData[] gems =
        [
            .. KitsConfig.Instance.kitItemsLists.Where(list =>
                list.items is [{ type: KitRewardType.HardCurrency }]
            ),
        ];
        foreach (
            (int day, DailyBonusItemListData gift) in ShopConfig.Instance.dailyBonus.dailyBonusRewards.Index()
        )
            gift.id = gems[day % gems.Length].id;
        GameResultConfig.Instance.roulettes =
        [
            .. new[] { ItemRarity.Rare, ItemRarity.Epic, ItemRarity.Legendary }.Select(
                rarity => new GameResultConfig.Roulette
                {
                    rarity = rarity,
                    kitId = KitsConfig.Instance.kits.First(kit => kit.rarity == rarity).id,
                }
            ),
        ];
        TeasersConfig.Instance.data =
        [
            new()
            {
                levelTo = int.MaxValue,
                image = UiKit.Sprite("Clan"),
                caption = "Better together",
                recommendationDescription = "A clan shares its missions, its shop and its kettle.",
                bottomCaption = "Find a clan",
                popup = "Have a look at the clans?",
                _screenToGo = TeasersConfig.ScreenToGo.Clans,
            },
        ];
    }

    public static OffersConfig.Offer GetOffer(Look look)
    {
        KitData kit = KitsConfig.Instance.kits.Last(kit => kit.visualType == look);
        kit.Timer = (int)Day / 4;
        return new()
        {
            type = OffersConfig.Offer.Type.NewSalePrice,
            rewardKitId = kit.id,
            description = "Found behind the customs shed. Nobody has asked for it.",
        };
    }

    /// <summary>One reward of each type.</summary>
    public static Reward[] GetRewards() =>
        [
            new() { type = KitRewardType.SoftCurrency, value = 240 },
            new()
            {
                type = KitRewardType.HeroShards,
                heroId = Hero.id,
                value = 8,
            },
            new() { type = KitRewardType.Weapon, weaponId = Hero.firstWeapon },
            new() { type = KitRewardType.Hero, heroId = Hero.id },
            new() { type = KitRewardType.Ability, abilityId = GameConfig.Instance.abilities[0].id },
            new() { type = KitRewardType.WeaponSkin, skinId = GameConfig.Instance.weaponSkins[^1] },
            new() { type = KitRewardType.HeroSkin, heroSkinId = GameConfig.Instance.heroes[0].skins[^1] },
            new() { type = KitRewardType.Avatar, avatarId = AvatarConfig.Instance.avatars[^1].id },
            new() { type = KitRewardType.ClanPointDoublers, value = 3 },
        ];

    /// <summary>Must run before the first lookup, which builds the kits' index.</summary>
    private static void AddKits()
    {
        GameConfig lists = GameConfig.Instance;
        foreach (KitData kit in KitsConfig.Instance.kits)
            kit.kitBaseSprite ??= GetPicture(
                Assets.Has<Texture>($"Chest{kit.rarity}") ? $"Chest{kit.rarity}" : "GoodsParcel"
            );

        lists.specialOfferKits =
        [
            OnSale(Add("Off the back of a van", Look.Weapon, 300), 210),
            OnSale(Add("The whole outfit", Look.BundleOperatorWeaponAvatar, 900), 450),
        ];
        lists.saleKits =
        [
            .. lists.saleKits,
            Entry(Add("New in town", Look.Hero, 400)),
            Entry(Add("Founder's box", Look.Founder, 1500)),
        ];
        lists.hardCurrencyKits =
        [
            .. KitsConfig
                .Instance.kits.Where(kit => kit is { visualType: Look.Kit, type: KitData.Type.Hard })
                .Select(Entry),
        ];
        lists.eventOfferKits =
        [
            OnSale(Add("Regatta special", Look.BundleOperatorWeaponAbility, 300, KitData.Type.Event), 240),
        ];
        lists.eventCurrencyKits = [Entry(Add("A roll of tickets", Look.CurrencyKit, 80))];

        KitData group = Add("Training", Look.HeroUpgradeShards, 0, KitData.Type.GroupHeroShards);
        group.heroId = SampleAccount.SpareHero;
        group.groupKits =
        [
            .. KitsConfig
                .Instance.kitItemsLists.Where(list => list.items is [{ type: KitRewardType.HeroShards }, ..])
                .Take(3)
                .Select(AddShards),
        ];
        lists.shardKits = [Entry(group), .. lists.shardKits];
    }

    private static KitId AddShards(KitItemsListData list)
    {
        KitData kit = Add("Shards", Look.None, list.items[0].minValue * 4);
        kit.itemsListId = list.id;
        return kit.id;
    }

    private static KitData Add(string name, Look look, int price, KitData.Type type = KitData.Type.Hard)
    {
        KitsConfig kits = KitsConfig.Instance;
        int id = AbstractEnum.GetInstance<KitIdEnum>()!.countValue;
        AbstractEnum.SetOrAddValue<KitIdEnum>(id, $"Sample{id}");
        KitData kit = new()
        {
            id = new(id),
            name = name,
            description = look == Look.Weapon ? "" : "As seen in the harbour's better warehouses.",
            type = type,
            visualType = look,
            basePrice = price,
            profitMult = 30,
            rarity = ItemRarity.Epic,
            itemsListId = Chest.itemsListId,
            kitBaseSprite = GetPicture(look == Look.CurrencyKit ? "GoodsPresent" : "GoodsTelevision"),
            heroId = Hero.id,
            heroSkinId = Hero.GetDefaultHeroSkin(),
            weaponId = Hero.firstWeapon,
            abilityId = GameConfig.Instance.abilities[0].id,
            avatarId = AvatarConfig.Instance.avatars[^1].id,
            randomSkin = true,
        };
        kits.kits = [.. kits.kits, kit];
        return kit;
    }

    private static Sprite GetPicture(string name) => new(Assets.Get<Texture>(name));

    private static GameConfig.Kit Entry(KitData kit) => new() { id = kit.id };

    private static GameConfig.Kit OnSale(KitData kit, int price)
    {
        kit.salePrice = price;
        kit.Timer = (int)Day / 4;
        return Entry(kit);
    }

    private static void AddGearDetails()
    {
        (UIStat stat, string name)[] shown =
        [
            (UIStat.Damage, "stat_damage"),
            (UIStat.Capacity, "stat_capacity"),
            (UIStat.Range, "stat_range"),
        ];
        foreach (WeaponData weapon in GameDataConfig.Instance.weapons)
        {
            Dictionary<UIStat, float> stats = UIStatsLogic.GetWeaponStats(weapon, 1);
            weapon.numericalProperties =
            [
                .. shown
                    .Where(row => stats.ContainsKey(row.stat))
                    .Select(row => new WeaponData.NumericalProperty
                    {
                        name = row.name,
                        valueMin = (int)stats[row.stat],
                    }),
            ];
        }
        WeaponData locked = GameDataConfig.Instance.GetWeapon(SampleAccount.LockedWeapon)!;
        foreach ((int i, uint price) in new uint[] { 1500, 300, 600 }.Index())
            locked.upgrades[i].softPrice = price;
        locked.upgradeRecycleCompensation = 0.5;
        foreach (GameConfig.Ability entry in GameConfig.Instance.abilities)
        {
            AbilityData ability = AbilitiesConfig.Instance.GetAbility(entry.id)!;
            ability.softPrice = 800;
            ability.upgrades =
            [
                .. shown
                    .Where(row => row.stat != UIStat.Capacity)
                    .Select(
                        (row, i) =>
                            new AbilityData.Upgrade
                            {
                                id = i + 1,
                                name = row.name,
                                upgradeDescription = row.name,
                                parent = entry.id,
                                levels =
                                [
                                    new() { softPrice = 200 },
                                    new() { softPrice = 500 },
                                    new() { hardPrice = 40 },
                                ],
                            }
                    ),
            ];
        }
    }

    private static void AddEvent()
    {
        EventConfig events = EventConfig.Instance;
        events.InitEvent(
            new()
            {
                remainingSeconds = 9 * Day,
                remainingShopSeconds = 11 * Day,
                remainingCurrencySaleSeconds = 2 * Day,
            }
        );
        events.EventReward.rewards =
        [
            .. Enumerable
                .Range(1, 10)
                .Select(day => new PlayerProgressionConfig.Reward
                {
                    eventCurrency = 10 * day,
                    avatar = day == 5 ? AvatarConfig.Instance.avatars[^1].id : default,
                    weaponSkin = day == 10 ? GameConfig.Instance.weaponSkins[^1] : default,
                }),
        ];
    }
}

namespace Game.UI;

/// <summary>A player who has been at it for some weeks.</summary>
internal static class SampleAccount
{
    /// <summary>Hired, and in none of the sets.</summary>
    public static HeroId SpareHero => GameConfig.Instance.heroes[4].id;

    /// <summary>Of a class that is in none of the sets.</summary>
    public static WeaponId SpareWeapon =>
        GameConfig
            .Instance.primaryWeapons.Select(entry => GameDataConfig.Instance.GetWeapon(entry.id)!)
            .First(weapon =>
                Account.Instance.Presets.All(preset =>
                    GameDataConfig.Instance.GetWeapon(preset.primaryWeaponId)?.classType != weapon.classType
                )
            )
            .id;

    /// <summary>Not hired yet, though his shards are all there.</summary>
    public static HeroId HeroToHire => GameConfig.Instance.heroes[5].id;

    /// <summary>To be bought: the only first weapon that the player doesn't have.</summary>
    public static WeaponId LockedWeapon => GameConfig.Instance.primaryWeapons[1].id;

    /// <summary>It is the account that is played without a server, so it buys and changes things by itself.</summary>
    public static void Fill()
    {
        Meta.Account record = Account.Instance.ToRecord();
        record.name = "Commander";
        record.countryCode = "DE";
        record.experience = PlayerProgressionConfig.Instance.GetExperience(12) + 140;
        record.rating = 1180;
        (record.softCurrency, record.hardCurrency, record.eventCurrency) = (48250, 1120, 340);
        record.weaponUpgradePoints = 500;
        (record.matchesCount, record.roundsCount, record.winsCount) = (214, 260, 121);
        (record.totalKills, record.assists, record.explosiveKills, record.meleeKills) = (1630, 702, 214, 58);
        record.weaponStats =
        [
            .. Enumerable
                .Range(1, 5)
                .Select(kind => new Meta.Account.WeaponStats
                {
                    weaponClass = kind,
                    kills = 650 - 108 * kind,
                    deaths = 400 - 60 * kind,
                }),
        ];
        record.patches =
        [
            .. PatchesConfig
                .Instance.patches.Take(6)
                .Select((badge, i) => new Meta.Account.Patch { id = badge.id.value, count = 40 - 7 * i }),
        ];
        (record.claimedDailyRewards, record.claimedEventRewards) = (3, 2);
        record.secondsUntilPeriodicReward =
            record.secondsUntilDailyReward =
            record.secondsUntilEventReward =
                0;
        record.isTutorialScenePassed = record.isMetaTutorialFinished = true;
        Account.Instance.Init(record, true);

        // Hired as a player would, so that weapons and abilities come along.
        foreach (GameConfig.Hero entry in GameConfig.Instance.heroes.Take(5))
            Train(GameDataConfig.Instance.GetHero(entry.id)!, 3);

        record = Account.Instance.ToRecord();
        record.primaryWeapons = Array.FindAll(record.primaryWeapons, weapon =>
            weapon.id != LockedWeapon.value
        );
        // Something to do on each page: a hero to train, one to hire, a skin to wear and a kit to open.
        GameConfig.Hero[] heroes = GameConfig.Instance.heroes;
        AddShards(record, heroes[1].id, 10);
        AddShards(
            record,
            HeroToHire,
            GameDataConfig.Instance.GetHero(HeroToHire)!.upgrades[0].requiredShards
        );
        record.heroSkins = [.. record.heroSkins, new() { id = heroes[0].skins[1].value, shards = 1 }];
        record.kits = [new() { id = SampleCatalogue.Chest.id.value, count = 1 }];
        Account.Instance.Init(record, true);
    }

    private static void Train(HeroData hero, int level)
    {
        Account account = Account.Instance;
        for (int now = account.GetHeroLevel(hero.id); now < level; now++)
        {
            HeroData.UpgradeData step = hero.upgrades[now];
            Meta.Account record = account.ToRecord();
            record.softCurrency += step.requiredSoftCurrency;
            AddShards(record, hero.id, step.requiredShards + now);
            account.Init(record, true);
            account.UnlockHero(hero.id, step.requiredShards, step.requiredSoftCurrency, null, null, false);
        }
    }

    private static void AddShards(Meta.Account record, HeroId id, int shards)
    {
        if (Array.Find(record.heroes, hero => hero.id == id.value) is not { } hero)
            record.heroes = [.. record.heroes, hero = new() { id = id.value }];
        hero.shards += shards;
    }
}

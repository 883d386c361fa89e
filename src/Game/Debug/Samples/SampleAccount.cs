namespace Game.UI;

/// <summary>Changes the account to that of a player with some weeks of progress.</summary>
internal static class SampleAccount
{
    /// <summary>Owned, but not part of any preset.</summary>
    public static HeroId SpareHero => GameConfig.Instance.heroes[4].id;

    /// <summary>A weapon of a class that no preset uses.</summary>
    public static WeaponId SpareWeapon =>
        GameConfig
            .Instance.primaryWeapons.Select(entry => GameDataConfig.Instance.GetWeapon(entry.id)!)
            .First(weapon =>
                Account.Instance.Presets.All(preset =>
                    GameDataConfig.Instance.GetWeapon(preset.primaryWeaponId)?.classType != weapon.classType
                )
            )
            .id;

    /// <summary>Not owned yet, but there are enough shards.</summary>
    public static HeroId HeroToHire => GameConfig.Instance.heroes[5].id;

    /// <summary>The only primary weapon that the player doesn't own.</summary>
    public static WeaponId LockedWeapon => GameConfig.Instance.primaryWeapons[1].id;

    /// <summary>Uses the offline account, which handles purchases and changes locally.</summary>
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

        // Unlocks heroes like a purchase does, which includes their weapons and abilities.
        foreach (GameConfig.Hero entry in GameConfig.Instance.heroes.Take(5))
            Train(GameDataConfig.Instance.GetHero(entry.id)!, 3);

        record = Account.Instance.ToRecord();
        record.primaryWeapons = Array.FindAll(record.primaryWeapons, weapon =>
            weapon.id != LockedWeapon.value
        );
        // Each tab gets something to do: a hero to upgrade, one to unlock, a skin to equip and a kit to open.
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

namespace Game.Tests.Startup;

public class DataTests : GameTest
{
    private static GameDataConfig Catalogue => GameDataConfig.Instance;

    /// <summary>Reference values of the game's balance.</summary>
    [Theory]
    [InlineData(2, 150, 4, 100)]
    [InlineData(5, 290, 7, 190)]
    [InlineData(10, 840, 18, 560)]
    [InlineData(15, 2460, 43, 1640)]
    [InlineData(20, 7210, 107, 4800)]
    public void Levels_cost_what_they_should(int level, int heroGold, int shards, int weaponGold)
    {
        HeroData.UpgradeData hero = Catalogue.GetHero(54)!.upgrades[level - 1];
        Assert.Equal((heroGold, shards), (hero.requiredSoftCurrency, hero.requiredShards));
        Assert.Equal((uint)weaponGold, Catalogue.GetWeapon(7)!.upgrades[level - 1].softPrice);
    }

    [Fact]
    public void Heroes_and_weapons_grow_by_their_level()
    {
        HeroData otto = Catalogue.GetHero(54)!;
        Assert.Equal((1400, 1932), (otto.upgrades[0].healthUiValue, otto.upgrades[19].healthUiValue));
        Assert.Equal(9, otto.GetHeroRespawnCooldown(1));
        Assert.Equal(7.1f, otto.GetHeroRespawnCooldown(99), 0.001f);
        WeaponData.UpgradeData[] clerk = Catalogue.GetWeapon(7)!.upgrades;
        Assert.Equal((124, 171), (clerk[0].powerModifier, clerk.Sum(u => u.powerModifier)));
        Assert.Equal(9, clerk[5].attachedWeaponPowerModifier);
        Assert.Equal(otto.firstWeapon, otto.GetPrimaryHeroWeapon().id);
        Assert.Equal(1, otto.GetPrimaryHeroWeapon().level);
    }

    /// <summary>Everything that the catalogues refer to exists and has its texts.</summary>
    [Fact]
    public void The_catalogues_fit_together()
    {
        foreach (GameConfig.Hero hero in GameConfig.Instance.heroes)
        {
            HeroData row = Catalogue.GetHero(hero.id)!;
            Assert.All(hero.skins, skin => Assert.Equal(hero.id, Catalogue.GetHeroSkin(skin)!.heroId));
            Assert.NotNull(Catalogue.GetWeapon(row.firstWeapon));
            Assert.NotNull(GameConfig.Instance.GetPrimaryWeapon(row.firstWeapon));
            Assert.NotNull(GameConfig.Instance.GetSecondaryWeapon(row.secondWeapon));
            Assert.NotNull(AbilitiesConfig.Instance.GetAbility(row.firstAbility));
            Assert.NotNull(AbilitiesConfig.Instance.GetAbility(row.secondAbility));
        }
        string prefix = AssetConfig.Instance.WeaponGeometryAssetBundlePrefix;
        Assert.All(Catalogue.weaponGeometries, row =>
            Assert.NotNull(
                AssetBundles
                    .AssetBundleManager.LoadAssetSync<Engine.SceneObject>(
                        prefix + row.assets.Asset,
                        row.assets.Asset
                    )
                    ?.GetAsset()
            )
        );
        Assert.All(PresetsConfig.Instance.DefaultPresets, p =>
            Assert.True(Catalogue.GetHero(p.hero)!.IsFreeCharacter())
        );
        Assert.All(LevelsConfig.Instance.offlineLevels, l =>
            Assert.NotNull(LevelsConfig.Instance.GetLevel(l.id))
        );
        List<string> missing = [];
        foreach (HeroData row in Catalogue.heroes)
            Tell(row.id, row.name, row.description);
        // Weapons of abilities have no levels and are shown on no card.
        foreach (WeaponData row in Catalogue.weapons.Where(w => w.upgrades.Length > 0))
            Tell(row.id, row.firstName, row.description);
        foreach (AbilityData row in AbilitiesConfig.Instance.abilities)
            Tell(row.id, row.name, row.description);
        foreach (PatchData row in PatchesConfig.Instance.patches)
            Tell(row.id, row.name, row.description);
        foreach (KitData row in KitsConfig.Instance.kits)
            Tell(row.id, row.name, row.description);
        foreach (EquipItemData row in EquipConfig.Instance.items)
            Tell(row.id, row.name, row.description);
        foreach (LevelData row in LevelsConfig.Instance.levels)
        {
            Tell(row.id, row.name, row.ModeName, row.gangGoal1, row.swatGoal1);
            // Without a description of its own, a level shows that of its mode.
            if (row.description != "")
                Tell(row.id, row.description);
        }
        Assert.Equal([], missing);
        Assert.Equal(LevelData.MissionType.Tutorial, LevelsConfig.Instance.GetTutorial()!.missionType);

        void Tell<T>(T id, params string[] keys)
            where T : struct, IId<T> =>
            missing.AddRange(
                keys.Where(key => !TextsManager.IsLocalizatedText(key))
                    .Select(key => $"{id.GetName()} has no text with the key \"{key}\"")
            );
    }

    /// <summary>What is missing here causes no error: players just never see it.</summary>
    [Fact]
    public void Everything_in_the_catalogues_is_in_the_game_and_every_notice_has_its_texts()
    {
        GameConfig game = GameConfig.Instance;
        List<string> missing = [];
        Compare("heroes", Catalogue.heroes.Select(row => row.id), game.heroes.Select(hero => hero.id));
        Compare(
            "skins of a hero",
            Catalogue.heroSkins.Select(row => row.id),
            game.heroes.SelectMany(hero => hero.skins)
        );
        IEnumerable<HeroId> sold = ShopOfferConfig
            .Instance.offers.SelectMany(offer => offer.offerItems)
            .Select(card => KitsConfig.Instance.GetKit(card.id)!.itemsListId)
            .SelectMany(list => KitsConfig.Instance.GetKitItemsListData(list)!.items)
            .Where(reward => reward.type == KitRewardType.HeroShards)
            .Select(reward => reward.heroId);
        Need("isNewCharacter", Catalogue.heroes.Where(row => !row.isNewCharacter).Select(row => row.id));
        Need("a skin", game.heroes.Where(hero => hero.skins.Length == 0).Select(hero => hero.id));
        Need("a kit of shards in ShopOfferConfig", game.heroes.Select(hero => hero.id).Except(sold));
        Need("a sprite", Catalogue.heroSkins.Where(row => row.sprite == null).Select(row => row.id));
        Need(
            "the material that its heroMaterialForUi names",
            Catalogue
                .heroSkins.Where(row => !Engine.Assets.Has<Engine.Material>(GetMaterial(row)))
                .Select(row => row.id)
        );
        Need(
            "a geometryId",
            game.weapons.Select(weapon => weapon.id)
                .Where(id => Catalogue.GetWeapon(id)!.geometryId.value == 0)
        );
        Need(
            "a patchIcon",
            PatchesConfig.Instance.patches.Where(row => row.patchIcon == null).Select(row => row.id)
        );
        Need(
            "a mapBackground",
            LevelsConfig.Instance.levels.Where(row => row.mapBackground == null).Select(row => row.id)
        );
        // These belong to every hero, to a mounted gun or to a tank.
        string?[] common = ["Butt", "Dash", "Switchboard", "MainOffice"];
        Compare(
            "primaryWeapons or secondaryWeapons",
            Catalogue
                .weapons.Where(row => row.upgrades.Length > 0 && !common.Contains(row.id.GetName()))
                .Select(row => row.id),
            game.weapons.Select(weapon => weapon.id)
        );
        Compare(
            "weaponSkins",
            Catalogue.weaponSkins.Where(row => row.weaponId.value == 0).Select(row => row.id),
            game.weaponSkins
        );
        Compare(
            "abilities",
            AbilitiesConfig
                .Instance.abilities.Select(row => row.id)
                .Where(id => !common.Contains(id.GetName())),
            game.abilities.Select(ability => ability.id)
        );
        Compare(
            "patchGroups",
            PatchesConfig.Instance.patches.Select(row => row.id),
            game.patchGroups.SelectMany(group => group.patchIds)
        );

        // The goal of the level already says what this one would.
        EGameModeNotification[] silent =
        [
            EGameModeNotification.CapturePointsStart,
            EGameModeNotification.Count,
        ];
        foreach (EGameModeNotification notice in Enum.GetValues<EGameModeNotification>().Except(silent))
        {
            GameModeNotification row = Array.Find(UINotificationsConfig.Instance.gameModeNotifications, row =>
                row.notificationType == notice
            );
            foreach (TeamId team in (TeamId[])[TeamId.GANG, TeamId.SWAT])
            foreach (bool isAlly in (bool[])[true, false])
                if (!TextsManager.IsLocalizatedText(row.GetId(0, "", team, isAlly)))
                    missing.Add($"{notice} has no text in UINotificationsConfig for {team}, ally: {isAlly}");
        }
        Assert.True(missing.Count == 0, string.Join('\n', missing));

        static string GetMaterial(HeroSkinData row) =>
            AssetConfig.Instance.HeroSkinAssetBundlePrefix + row.asset!.assets.HeroMaterialForUi;

        void Need<T>(string what, IEnumerable<T> without)
            where T : struct, IId<T> =>
            missing.AddRange(without.Select(id => $"{id.GetName()} needs {what}"));

        void Compare<T>(string list, IEnumerable<T> rows, IEnumerable<T> listed)
            where T : struct, IId<T> =>
            missing.AddRange(rows.Except(listed).Select(id => $"{id.GetName()} isn't in GameConfig: {list}"));
    }

    [Fact]
    public void Equipment_adds_up_before_it_multiplies()
    {
        EquipItemValuesModifier worn = new();
        for (int i = 0; i < 2; i++)
            worn.AddModifier(
                new() { Modifier = EquipItemParameterModifier.AddRateOfFirePercent, Value = 10 }
            );
        worn.AddModifier(
            new() { Modifier = EquipItemParameterModifier.DecreaseReloadTimePercent, Value = 25 }
        );
        Assert.Equal(1.2f, worn.ApplyModificators(EquipItemParameter.RateOfFire, 1), 0.0001f);
        Assert.Equal(0.8f, worn.ApplyModificators(EquipItemParameter.ReloadTime, 1), 0.0001f);
        Assert.Equal(5, worn.ApplyModificators(EquipItemParameter.ClipSize, 5));
    }

    [Fact]
    public void Missing_rows_have_their_stand_ins()
    {
        Assert.Null(Catalogue.GetHero(-1));
        Assert.Null(Catalogue.GetHero(9999));
        Assert.Equal("Commander", AvatarConfig.Instance.GetAvatar(-1)!.id.GetName());
        Assert.Equal("Plain", Catalogue.GetClanFlag(99)!.id.GetName());
        Assert.Null(CountryCodes.Instance.FindByCode("XX"));
        Assert.All(CountryCodes.Instance.data, c => Assert.Same(c, CountryCodes.Instance.FindByCode(c.code)));
        Assert.Null(NewsConfig.Instance.GetImageByStringId(""));
        Assert.DoesNotContain(Logged, entry => entry.Kind == Engine.LogKind.Error);
    }

    [Fact]
    public void News_is_told_once()
    {
        AnnouncementsConfig config = AnnouncementsConfig.Instance;
        config.announcements =
        [
            new() { type = AnnouncementsConfig.Announcement.Type.Changelog, subheader = "99.1" },
            new() { type = AnnouncementsConfig.Announcement.Type.Changelog, subheader = "0.9" },
            new() { type = AnnouncementsConfig.Announcement.Type.Changelog, subheader = "0.10" },
            new() { type = AnnouncementsConfig.Announcement.Type.Announce, key = "news" },
        ];
        Assert.Equal("0.10", config.TryToGetAnnouncement()!.subheader);
        Assert.Equal("news", config.TryToGetAnnouncement()!.key);
        Assert.Null(config.TryToGetAnnouncement());
    }

    [Fact]
    public void Upkeep_drops_a_listed_hero_and_then_his_id()
    {
        GameDataConfig data = GameDataConfig.Instance;
        (HeroId gone, HeroId kept) = (data.heroes[0].id, data.heroes[1].id);
        DebugConfig.Instance.skirmaroCharacterIds.Add(gone);
        data.RemoveSkirmaroHeroes();
        Assert.DoesNotContain(data.heroes, hero => hero.id == gone);
        HeroIdEnum ids = AbstractEnum.GetInstance<HeroIdEnum>()!;
        ids.RemoveUnusedHeroSkins();
        Assert.NotNull(gone.GetName()); // the roster still has him
        ids.RemoveSkirmaroHeroSkins();
        Assert.Null(gone.GetName());
        Assert.NotNull(kept.GetName());
    }

    [Fact]
    public void A_new_table_of_countries_keeps_those_with_a_flag_of_their_own()
    {
        CountryCodes countries = CountryCodes.Instance;
        countries.flags = [Engine.Sprite.Parse("flag_at", null), Engine.Sprite.Parse("flag_be", null)];
        countries.SetData(
            new[] { "BE", "LA", "AT" }.ToDictionary(
                code => code,
                code => new CountryCodes.LocalizationData { code = code }
            )
        );
        Assert.Equal(["AT", "BE"], countries.data.Select(country => country.code));
        Assert.Equal("flag_be", countries.FindByCode("BE")!.flagSprite!.AssetName);
    }
}

using Game.Meta;
using Utils.GameLift;

namespace Game;

public sealed partial class LaunchLogic
{
    private void CreateServices()
    {
        _ = LocalPushNotificationsManager.Instance;
        _ = AppsFlyerManager.Instance;
        _ = HelpshiftManager.Instance;
        _ = OstrelManager.Instance;
        _ = ChatEngineManager.Instance;
        _ = MaintenanceManager.Instance;
        _ = AdvertisingManager.Instance;
        _ = VideoAdManager.Instance;
        AnalyticsManager.Instance.StartTimedEvent("inGame");
        Logger.Log("OstrelAUTH: Prepare for social login");
        if (offline || LocalSettings.Instance.IsSocialAuthBlocked)
            Logger.Log("OstrelAUTH: Social login disabled due to offline mode or auth blocked status");
        else
            OstrelManager.Instance.SocialLogin(() => ServerConnection.Instance.SocialAuth());
    }

    private static void Connect()
    {
        ServerConnection connection = ServerConnection.Instance;
        connection.OnEvent += Clan.HandleMetaServerEvent;
        connection.OnEvent += Group.Instance.HandleMetaServerEvent;
        connection.OnConnect += Group.Instance.ExpectUpdate;
        connection.OnEvent += Friends.Instance.HandleMetaServerEvent;
        connection.Connect(0, VersionsConfig.Instance.metaServerAddress);
        RegionPrioritiesCalculator.Instance.RegionPrioritiesUpdated += OnRegionPriorities;
    }

    /// <summary>Called with new latency measurements of the regions.</summary>
    private static void OnRegionPriorities(Dictionary<string, int> priorities)
    {
        if (!ServerConnection.CanAsk())
            return;
        Account.Instance.UpdateRegionPriorities(priorities, manual: false);
        RegionPrioritiesConfig.Instance.UpdateRegionPriorities(priorities);
        AnalyticsManager.Instance.RegionPrioritiesUpdated(priorities);
    }

    private void OnlineLoad()
    {
        try
        {
            OstrelManager.Instance.PlanNotificationForSeasonEnding();
        }
        catch (Exception e)
        {
            // Only a reminder is missing.
            Logger.LogException(e);
        }
        Run(OnlineLoadRoutine());
    }

    private IEnumerator<Wait> OnlineLoadRoutine()
    {
        if (ClientManager.Instance.DisconnectedWithOldGameVersion)
        {
            yield return Wait.For(LoadScene(UIConfig.Instance.menuSceneName));
            yield break;
        }
        if (Account.Instance.IsTutorialScenePassed || DebugSkipTutorial)
            yield return Wait.For(PrecacheBattleCharacters());
        EnterGame();
    }

    /// <summary>
    /// Preloads the characters that the player is likely to use, so that the first battle starts fast.
    /// </summary>
    private static IEnumerator<Wait> PrecacheBattleCharacters()
    {
        double start = Clock.Real;
        GameDataConfig data = GameDataConfig.Instance;
        HashSet<HeroSkinAssets> skins = [];
        HashSet<WeaponGeometryAssets> weapons = [];

        void AddSkin(HeroSkinData? skin)
        {
            if (skin?.asset is { } asset)
                skins.Add(new(asset.assets.HeroMaterial, asset.assets.HeroMaterialForUi));
        }

        void AddWeapons(HeroData? hero)
        {
            foreach (WeaponId weapon in new[] { hero?.firstWeapon ?? default, hero?.secondWeapon ?? default })
                if (
                    data.GetWeapon(weapon) is { } row
                    && data.GetWeaponGeometry(row.geometryId) is { } geometry
                )
                    weapons.Add(geometry.assets);
        }

        foreach (Account.Preset preset in Account.Instance.Presets)
        {
            AddSkin(data.GetHeroSkin(Account.Instance.GetSelectedHeroSkin(preset.heroId)));
            AddWeapons(data.GetHero(preset.heroId));
        }
        foreach (PresetsConfig.DefaultPreset preset in PresetsConfig.Instance.DefaultPresets)
        {
            foreach (HeroSkinId id in GameConfig.Instance.GetHero(preset.hero)?.skins ?? [])
                if (data.GetHeroSkin(id) is { giveAtStart: true } skin)
                    AddSkin(skin);
            AddWeapons(data.GetHero(preset.hero));
        }

        int left = 2;
        AssetLoadContext context = AssetManager.Instance.GetContextForAssetGroup(
            EAssetGroup.BattleCharactersPreload
        );
        AssetManager.Instance.LoadHeroSkinAssets(context, [.. skins], _ => left--);
        AssetManager.Instance.LoadWeaponGeometryAssets(context, [.. weapons], _ => left--);
        while (left > 0)
            yield return Wait.Frame;
        Logger.LogWarning($"Launch preload: hero skins and weapons loaded in {Clock.Real - start:0.###} sec");
    }
}

using System.IO.Compression;
using System.Net;
using System.Security.Cryptography;
using AssetBundles;
using Engine;
using Utils;

namespace Game.Tests.Startup;

public class BundleTests : GameTest
{
    protected override bool IsRealTime => true;

    /// <summary>Bundles are reference-counted by group; a failed load adds no reference.</summary>
    [Fact]
    public void Bundles_close_after_their_last_use()
    {
        AssetManager manager = AssetManager.Instance;
        AssetLoadContext screens = manager.GetContextForAssetGroup(EAssetGroup.ChestVisuals),
            battle = manager.GetContextForAssetGroup(EAssetGroup.BattleCharacters);
        List<WeaponGeometryAssetLoaded>? loaded = null;
        manager.LoadWeaponGeometryAssets(
            screens,
            [new("stapler", "stapler"), new("nowhere", ""), new("", "piano")],
            result => loaded = result
        );
        manager.LoadWeaponGeometryAssets(battle, [new("stapler", "")], static _ => { });
        Run(0.2f);
        ExpectError("Failed downloading bundle weapon_nowhere");
        Assert.Equal(
            [(true, true), (false, false), (false, true)],
            loaded!.Select(l => (l.GeometryTemplate.Exists(), l.GeometryTemplateForUi.Exists()))
        );
        Assert.Equal(["weapon_piano", "weapon_stapler"], screens.LoadedBundles.Keys.Order());
        Assert.Equal(4, Uses("weapon_stapler"));
        Assert.Equal(1, Uses("things/Piano"));

        int closed = 0;
        AssetBundleManager.GetLoadedAssetBundle("weapon_stapler")!.unload += () => closed++;
        AssetLoadContext listed = new();
        listed.AddLoadedBundle("Weapon_Stapler");
        battle.UnloadResourcesListedInOtherContext(listed);
        Assert.Equal((2, 0, 0), (Uses("weapon_stapler"), closed, battle.GetNumberOfBundlesInList()));
        screens.UnloadLoadedAssets();
        Assert.Equal((0, 1), (Uses("weapon_stapler"), closed));
        Assert.True(loaded![0].GeometryTemplate.Exists());
        AssetBundleManager.UnloadAssetBundle("weapon_stapler");
        Assert.Equal("errors = 1, active = 0, loaded = 2", AssetBundleManager.GetDebugState());
    }

    private static int Uses(string bundle) =>
        AssetBundleManager.GetLoadedAssetBundle(bundle)?._referencedCount ?? 0;

    [Fact]
    public void A_wanted_variant_replaces_its_bundle_and_a_missing_dependency_spoils_it()
    {
        Pack("skin.low", "#FF0000");
        Pack("skin.high", "#00FF00");
        Pack("coat", "#0000FF");
        Open(
            new()
            {
                ["skin.low"] = new(),
                ["skin.high"] = new(),
                ["coat"] = new() { dependencies = ["lining"] },
                ["lining"] = new() { dependencies = ["coat", "thread"] },
            }
        );
        AssetBundleManager.overrideBaseDownloadingURL.Add(_ => null);
        AssetBundleManager.overrideBaseDownloadingURL.Add(_ => Data);
        AssetBundleManager._activeVariants = ["high", "low"];
        Assert.Equal(new Color(0, 1, 0), Load("skin")!.Color);
        Assert.Null(Load("coat"));
        ExpectError("lining is not a valid asset bundle");
        Assert.Equal(
            ["lining", "thread"],
            AssetBundleManager._assetBundleManifest!.GetAllDependencies("coat")
        );
    }

    [Fact]
    public void Bundles_come_from_the_web_only_encrypted_and_unchanged()
    {
        Pack("skin", "#00FF00");
        MemoryStream archive = new();
        ZipFile.CreateFromDirectory(Path.Combine(Data, "skin"), archive);
        string hash = Convert.ToHexString(SHA256.HashData(archive.ToArray()));
        Open(
            new()
            {
                ["skin"] = new() { hash = hash },
                ["fake"] = new() { hash = new string('0', 64) },
            }
        );
        Prefs.Set("ab_use_www", 1);
        string server = "http://example.org";
        AssetBundleManager.overrideBaseDownloadingURL.Add(_ => server);
        Assert.Null(Load("open"));
        ExpectError("bundles are only downloaded over https");

        server = $"http://localhost:{NetworkUtils.GetFreePort()}/";
        using HttpListener web = new() { Prefixes = { server } };
        web.Start();
        Thread serving = new(() =>
        {
            try
            {
                for (int i = 0; i < 2; i++)
                    web.GetContext().Response.Close(archive.ToArray(), true);
            }
            // The test failed and closed the listener. Unhandled, this would end the whole test run.
            catch (Exception e) when (e is HttpListenerException or ObjectDisposedException) { }
        })
        {
            IsBackground = true,
        };
        serving.Start();
        Assert.Null(Load("fake"));
        ExpectError("the archive isn't the one that the manifest names");
        Assert.Equal(new Color(0, 1, 0), Load("skin")!.Color);
        Assert.True(serving.Join(10_000));
    }

    /// <summary>Writes a bundle with one material.</summary>
    private void Pack(string name, string color)
    {
        string folder = Path.Combine(Data, name, "materials");
        Directory.CreateDirectory(folder);
        File.WriteAllText(Path.Combine(folder, "cloth.json"), $$"""{ "color": "{{color}}" }""");
    }

    private static void Open(Dictionary<string, AssetBundleManifest.Entry> bundles)
    {
        AssetManager.Instance.Run(AssetManager.Instance.Init());
        Run(0.1f);
        AssetBundleManager._assetBundleManifest = new() { bundles = bundles };
    }

    private Material? Load(string bundle)
    {
        AssetBundleLoadAssetOperation<Material> loading = AssetBundleManager.LoadAssetAsync<Material>(
            bundle,
            "cloth"
        );
        RunUntil(loading.IsDone);
        return loading.GetAsset();
    }

    [Fact]
    public void A_level_can_bring_its_weapons_itself()
    {
        EnterDockyard();
        Run(1);
        BattleManager battle = BattleManager.Instance;
        SceneCharacterCache cache = new SceneObject("cache").Add<SceneCharacterCache>();
        WeaponGeometryAssetLoaded own = new();
        WeaponGeometryData lacking = GameDataConfig.Instance.weaponGeometries.First(row =>
            row.assets.Asset == "piano"
        );
        foreach (WeaponGeometryData row in GameDataConfig.Instance.weaponGeometries.Where(r => r != lacking))
            cache.WeaponGeometryCache.Add(new() { id = row.id.value, assets = own });
        App.Frame(0.03f);
        battle.ClearLoadedBattleSkinAssets();
        Logged.Clear();
        bool isReady = false;
        battle.PrepareCharacters(battle.Players, () => isReady = true);
        Assert.True(isReady);
        Assert.DoesNotContain(Logged, line => line.Text.Contains("LoadWeaponGeometryAssets"));
        Assert.Same(own, battle.GetWeaponGeometryForBattle(this, new(cache.WeaponGeometryCache[0].id)));
        // Assets that the bundle lacks are loaded from the content folder.
        Assert.True(battle.GetWeaponGeometryForBattle(this, lacking.id)!.GeometryTemplate.Exists());
        ClientManager.Instance.LeaveMatch(true);
        Run(0.2f);
        Assert.Null(SceneCharacterCache.Instance);
    }
}

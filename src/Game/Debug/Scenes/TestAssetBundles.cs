/*
 * Exercises the asset bundle manager with keys and shows the effect in the log and an overlay.
 * After the asset manager has been initialized, one material is loaded and put on the test model,
 * and T and U repeat the load and unload it. Q loads the listed materials, E unloads them and W
 * reports bundles that the manager still holds. The bulk steps share the list of bundle names that
 * LoadAll fills, so the unload and the report only cover what it has loaded.
 */
using AssetBundles;
using Game;

/// <summary>Loads and unloads hero materials by key, and reports those that remain in memory.</summary>
public sealed class TestAssetBundles : Component
{
    /// <summary>
    /// A bundle is named with this prefix and the material name, while the asset inside it has the
    /// material name alone.
    /// </summary>
    private const string Prefix = "hero_skin_";

    /// <summary>Names of the materials for the bulk load.</summary>
    [Authored]
    private List<string> skinNames = [];

    /// <summary>Name of the material for the single load.</summary>
    [Authored]
    private string heroMaterial = "";

    /// <summary>The model that displays the material.</summary>
    [Authored]
    private Model rTest = null!;

    private readonly List<Material> loadedMaterials = [];
    /// <summary>
    /// Bundle names with the prefix, added only after a successful load. Another bulk load adds its
    /// names again, so a name can occur more than once.
    /// </summary>
    private readonly List<string> loadedAssets = [];
    private bool loadingDone;

    protected override void OnStart() => Run(Init());

    private IEnumerator<Wait> Init()
    {
        // The first load has to wait until the asset manager is ready.
        yield return Wait.For(AssetManager.Instance.Init());
        Run(LoadAB());
    }

    protected override void OnFrame()
    {
        if (Keys.WentDown(Key.T))
            Run(LoadAB());
        if (Keys.WentDown(Key.U))
            AssetBundleManager.UnloadAssetBundle(Prefix + heroMaterial);
        if (Keys.WentDown(Key.Q))
            Run(LoadAll());
        if (Keys.WentDown(Key.E))
            UnloadAll();
        if (Keys.WentDown(Key.W))
            Report();
    }

    /// <summary>
    /// The logged time runs from the request to the frame in which the wait ends, so 0.25 seconds
    /// appear as 250 ms. On failure the model keeps its materials.
    /// </summary>
    private IEnumerator<Wait> LoadAB()
    {
        double start = Clock.Real;
        AssetBundleLoadAssetOperation<Material> loading = AssetBundleManager.LoadAssetAsync<Material>(
            Prefix + heroMaterial,
            heroMaterial
        );
        yield return Wait.Until(loading.IsDone);
        if (loading.GetAsset().OrNull() is not { } material)
        {
            Logger.Log("Material NOT loaded!");
            yield break;
        }
        Logger.Log($"Material loaded! {(int)((Clock.Real - start) * 1000)} ms");
        rTest.Materials = [material];
    }

    /// <summary>
    /// Loads one material after another, each waiting for the one before. Empty names and failed
    /// loads are skipped, so the flag means that the list has been worked through, not that each
    /// material was loaded.
    /// </summary>
    private IEnumerator<Wait> LoadAll()
    {
        loadingDone = false;
        foreach (string name in skinNames)
        {
            if (name.Length == 0)
                continue;
            AssetBundleLoadAssetOperation<Material> loading = AssetBundleManager.LoadAssetAsync<Material>(
                Prefix + name,
                name
            );
            yield return Wait.Until(loading.IsDone);
            if (loading.GetAsset().OrNull() is not { } material)
                continue;
            loadedMaterials.Add(material);
            loadedAssets.Add(Prefix + name);
        }
        loadingDone = true;
    }

    private void UnloadAll()
    {
        // Drops the references before the collection below, since materials still in the list
        // could not be collected.
        loadedMaterials.Clear();
        foreach (string name in loadedAssets)
            if (AssetBundleManager.GetLoadedAssetBundle(name) != null)
                AssetBundleManager.UnloadAssetBundle(name);
            else
                Logger.LogError("Asset is not loaded: " + name);
        // The list of names is kept, because the report checks each of them.
        GC.Collect();
    }

    /// <summary>
    /// Press it after the bulk unload: before that, bundles in normal use are reported too. The
    /// second number in the summary is the manager's own count, which can include bundles that the
    /// bulk load did not request.
    /// </summary>
    private void Report()
    {
        loadedMaterials.Clear();
        int left = 0;
        foreach (string name in loadedAssets)
        {
            if (AssetBundleManager.GetLoadedAssetBundle(name) is not { } bundle)
                continue;
            Logger.LogError($"Asset is still loaded: {name}, refs: {bundle._referencedCount}");
            left++;
        }
        Logger.LogError(
            $"Num still loaded: {left} of {loadedAssets.Count}; alt: {AssetBundleManager.DebugLoadedAssetBundles.Count}"
        );
    }

    protected override void OnOverlay()
    {
        if (UIManager.EnableDebugUI)
            Overlay.Label(
                new(5, 5, 400, 25),
                $"Num loaded: {loadedMaterials.Count}; finished: {loadingDone}"
            );
    }
}

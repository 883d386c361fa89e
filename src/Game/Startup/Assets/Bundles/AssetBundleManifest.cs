namespace AssetBundles;

/// <summary>
/// Dependencies of bundles. A bundle is any folder or file of the content; those without an entry have no dependencies.
/// </summary>
[Folder("bundles")]
public sealed class AssetBundleManifest : Asset
{
    public sealed class Entry
    {
        /// <summary>Bundles that must be opened together with this one.</summary>
        public string[] dependencies = [];

        /// <summary>SHA-256 hash of the archive, if the bundle is downloaded.</summary>
        public string hash = "";
    }

    /// <summary>Manifest of another platform whose bundles are used as well.</summary>
    public AssetBundleManifest? common;

    public Dictionary<string, Entry> bundles = [];

    private Entry? Find(string bundle) => bundles.GetValueOrDefault(bundle) ?? common?.Find(bundle);

    public string GetAssetBundleHash(string bundle) => Find(bundle)?.hash ?? "";

    /// <summary>Includes indirect dependencies, each once.</summary>
    public string[] GetAllDependencies(string bundle)
    {
        List<string> all = [bundle];
        for (int i = 0; i < all.Count; i++)
            all.AddRange((Find(all[i])?.dependencies ?? []).Except(all));
        return [.. all.Skip(1)];
    }

    /// <summary>Their names consist of the base name and the variant, separated by a dot.</summary>
    public IEnumerable<string> GetAllAssetBundlesWithVariant() =>
        bundles.Keys.Where(name => name.Contains('.')).Concat(common?.GetAllAssetBundlesWithVariant() ?? []);
}

namespace AssetBundles;

/// <summary>
/// What bundles need besides themselves. A bundle is any folder or single file of the content; those without an entry
/// need nothing.
/// </summary>
[Folder("bundles")]
public sealed class AssetBundleManifest : Asset
{
    public sealed class Entry
    {
        /// <summary>Bundles that are opened with it.</summary>
        public string[] dependencies = [];

        /// <summary>SHA-256 of its archive, where it is downloaded.</summary>
        public string hash = "";
    }

    /// <summary>For a platform that is shipped with the bundles of another one.</summary>
    public AssetBundleManifest? common;

    public Dictionary<string, Entry> bundles = [];

    private Entry? Find(string bundle) => bundles.GetValueOrDefault(bundle) ?? common?.Find(bundle);

    public string GetAssetBundleHash(string bundle) => Find(bundle)?.hash ?? "";

    /// <summary>Also the dependencies of dependencies, each once.</summary>
    public string[] GetAllDependencies(string bundle)
    {
        List<string> all = [bundle];
        for (int i = 0; i < all.Count; i++)
            all.AddRange((Find(all[i])?.dependencies ?? []).Except(all));
        return [.. all.Skip(1)];
    }

    /// <summary>Their names have two parts: what they replace and the variant, with a dot between.</summary>
    public IEnumerable<string> GetAllAssetBundlesWithVariant() =>
        bundles.Keys.Where(name => name.Contains('.')).Concat(common?.GetAllAssetBundlesWithVariant() ?? []);
}

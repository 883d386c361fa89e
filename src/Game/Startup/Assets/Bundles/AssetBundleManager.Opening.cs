namespace AssetBundles;

// Locating and opening bundles.
public static partial class AssetBundleManager
{
    /// <summary>Updates all running operations.</summary>
    private sealed class Loader : Component
    {
        protected override void OnFrame()
        {
            for (int i = 0; i < InProgressOperations.Count; )
            {
                AssetBundleLoadOperation operation = InProgressOperations[i];
                if (operation.Update())
                {
                    i++;
                    continue;
                }
                InProgressOperations.RemoveAt(i);
                if (operation is AssetBundleOpenOperation opening)
                    Finish(opening);
            }
        }
    }

    private static void Finish(AssetBundleOpenOperation opening)
    {
        string name = opening.assetBundleName;
        DownloadingBundles.Remove(name, out int requests);
        if (opening.assetBundle is not { } opened)
        {
            DownloadingErrors[name] =
                $"Failed downloading bundle {name} from {opening.GetSourceURL()}: {opening.error}";
            return;
        }
        // A synchronous load may have opened it in the meantime.
        if (LoadedAssetBundles.TryGetValue(name, out LoadedAssetBundle? known))
        {
            opened.OnUnload();
            known._referencedCount += requests;
            return;
        }
        opened._referencedCount = requests;
        LoadedAssetBundles[name] = opened;
    }

    private static void LoadAssetBundle(string name, bool isManifest)
    {
        Write($"Loading Asset Bundle {(isManifest ? "Manifest: " : ": ")}{name}");
        if (Open(name) || isManifest)
            return;
        string[] dependencies = _assetBundleManifest!.GetAllDependencies(name);
        if (dependencies.Length == 0)
            return;
        Dependencies[name] = Array.ConvertAll(dependencies, RemapVariantName);
        foreach (string dependency in Dependencies[name])
            Open(dependency);
    }

    /// <returns>True if the bundle was already open or being opened.</returns>
    private static bool Open(string name)
    {
        if (LoadedAssetBundles.TryGetValue(name, out LoadedAssetBundle? opened))
        {
            opened._referencedCount++;
            return true;
        }
        if (DownloadingBundles.TryGetValue(name, out int requests))
        {
            DownloadingBundles[name] = requests + 1;
            return true;
        }
        string source = FindSource(name);
        bool isWeb =
            Prefs.GetInt(WebKey) == 1
            && Uri.TryCreate(source, UriKind.Absolute, out Uri? address)
            && address.Scheme is "http" or "https";
        InProgressOperations.Add(
            isWeb
                ? new AssetBundleDownloadOperation(
                    name,
                    new(source),
                    _assetBundleManifest?.GetAssetBundleHash(name) ?? ""
                )
                : new AssetBundleOpenOperation(name, source)
        );
        DownloadingBundles[name] = 1;
        return false;
    }

    /// <summary>Path of the bundle's files, or its URL.</summary>
    private static string FindSource(string name)
    {
        string folder = _baseDownloadingURL;
        foreach (Func<string, string?> tell in overrideBaseDownloadingURL)
            if (tell(name) is { Length: > 0 } other)
            {
                folder = other;
                break;
            }
        // Needed for synchronous loads before the initialization.
        if (folder == "")
            folder = Files.Content;
        string path = folder.EndsWith('/') ? folder + name : $"{folder}/{name}";
        return path.StartsWith(FileScheme) ? path[FileScheme.Length..] : path;
    }

    /// <summary>The preferred variant of a bundle, or the bundle itself if it has none.</summary>
    private static string RemapVariantName(string name)
    {
        string stem = name.Split('.')[0];
        string? best = null;
        int bestRank = int.MaxValue;
        foreach (string candidate in _assetBundleManifest?.GetAllAssetBundlesWithVariant() ?? [])
        {
            string[] parts = candidate.Split('.');
            if (parts[0] != stem)
                continue;
            int rank = Array.IndexOf(_activeVariants, parts[1]);
            if (rank < 0)
                rank = int.MaxValue - 1;
            if (rank < bestRank)
                (best, bestRank) = (candidate, rank);
        }
        if (bestRank == int.MaxValue - 1)
            Write(
                "Ambigious asset bundle variant chosen because there was no matching active variant: " + best
            );
        return best ?? name;
    }
}

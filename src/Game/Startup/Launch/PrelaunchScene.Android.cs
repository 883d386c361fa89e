namespace Game;

// On Android the game's files are outside its package: it needs the storage permission, and the store must have
// downloaded them. Each dialog stays open until its problem is solved, so that the player can try again.
public sealed partial class PrelaunchScene
{
    private const string StoragePermission = "android.permission.WRITE_EXTERNAL_STORAGE";
    private const float PermissionCheckSeconds = 0.3f;

    [Authored]
    private LocalizationVariant[] DialogMessageForPermission = [];

    [Authored]
    private LocalizationVariant[] DialogMessageForObb = [];

    [Authored]
    private LocalizationVariant[] DialogButtonContinue = [];

    private IEnumerator<Wait> ReachGameFiles(IAndroidRuntime android)
    {
        DevToDevManager.DebugBlackScreen2("Event 3.1: Running on Android, checking for write permission");
        if (android.HasPermission(StoragePermission))
        {
            DevToDevManager.DebugBlackScreen2("Event 3.1.b: Write permission already granted");
            Logger.Log("OBB: Request of permission is not required, permission already granted");
        }
        else
        {
            DevToDevManager.DebugBlackScreen2("Event 3.1.a: Requesting write permission");
            yield return Wait.For(RequestPermissionsRoutine(android));
        }
        if (android.Expansion is not { } downloader)
            yield break;
        DevToDevManager.DebugBlackScreen2("Event 3.2: Build uses OBB, check for game files");
        Logger.Log("OBB: Build uses OBB files, further checking will be performed");
        yield return Wait.For(DownloadOBB(downloader));
    }

    private IEnumerator<Wait> RequestPermissionsRoutine(IAndroidRuntime android)
    {
        Logger.Log("OBB: Request permission started...");
        RequestPermissions(android);
        while (!android.HasPermission(StoragePermission))
            yield return Wait.RealSeconds(PermissionCheckSeconds);
        HidePopup();
        Logger.Log("OBB: Permission successfully granted");
        Logger.Log("OBB: Request permission finished");
    }

    private void RequestPermissions(IAndroidRuntime android)
    {
        Logger.Log("OBB: Checking for requested permission and showing message");
        Logger.Log("OBB: Permission not yet granted");
        ShowPopup(DialogMessageForPermission, DialogButtonContinue, () =>
        {
            Logger.Log("OBB: System call granting permission started...");
            android.RequestPermission(StoragePermission);
            Logger.Log("OBB: System call granting permission finished");
        });
    }

    private IEnumerator<Wait> DownloadOBB(IExpansionDownloader downloader)
    {
        Logger.Log("OBB: Checking of OBB status started...");
        if (!HasMainFile(downloader))
        {
            EnsureObbAssets(downloader);
            yield return Wait.Until(() => HasMainFile(downloader));
        }
        HidePopup();
        Logger.Log("OBB: File OBB successfully found: " + downloader.MainPath);
        Logger.Log("OBB: Checking of OBB status finished");
    }

    private void EnsureObbAssets(IExpansionDownloader downloader)
    {
        Logger.Log("OBB: Ensure OBB asset is available");
        downloader.SetPublicKey(ServicesConfig.Instance.storeLicenseKey);
        Logger.LogFormat(
            "OBB: Current OBBs: \nExpansion: {0} \nMain: {1} \nPath:{2}",
            downloader.ExpansionFolder,
            downloader.MainPath,
            downloader.PatchPath
        );
        bool isThere = HasMainFile(downloader);
        DevToDevManager.Instance.AddMetric(
            "OBBStatus",
            new() { ["TimeSinceStartup"] = Clock.Real, ["IsOBBAvailable"] = isThere ? 1 : 0 }
        );
        if (isThere)
        {
            Logger.Log("OBB: Main OBB is presented");
            return;
        }
        Logger.LogWarning("OBB: Main OBB is not presented, suggest user to download it");
        ShowPopup(DialogMessageForObb, DialogButtonContinue, () =>
        {
            Logger.LogWarning("OBB: Main OBB is not presented, start OBB downloading");
            downloader.Fetch();
        });
    }

    private static bool HasMainFile(IExpansionDownloader downloader) =>
        !string.IsNullOrEmpty(downloader.MainPath);
}

using Game;

/// <summary>Build information for the developer console.</summary>
public static class GameVersionInfo
{
    public static string GetVersion() =>
        $"{VersionsConfig.Instance.commitHash}, branch={VersionsConfig.Instance.branchName}";
}

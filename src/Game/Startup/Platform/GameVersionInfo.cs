using Game;

/// <summary>Which build this is, as the developers' console prints it.</summary>
public static class GameVersionInfo
{
    public static string GetVersion() =>
        $"{VersionsConfig.Instance.commitHash}, branch={VersionsConfig.Instance.branchName}";
}

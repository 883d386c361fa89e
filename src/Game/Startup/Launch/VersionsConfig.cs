using System.Reflection;

namespace Game;

/// <summary>Version of this build and the addresses that it uses.</summary>
public sealed class VersionsConfig : ConfigSingleton<VersionsConfig>
{
    /// <summary>
    /// Raise it with each update: servers refuse clients of other versions, and saved patches of others are ignored.
    /// </summary>
    public const string gameVersion = "2020101900";

    /// <summary>Hash of the game data that is shipped with the build.</summary>
    public string patchSha1 = "";

    /// <summary>Hashes of the texts that are shipped with the build, one per language.</summary>
    public string[] localizationPatchesSha1 = [];

    /// <summary>Read from the build if empty.</summary>
    public string commitHash = "";
    public string branchName = "";
    public bool isDevelopmentVersion;
    public bool autoResetSavesOnVersionMismatch;
    public bool readSavedPatchFileOnClient = true;

    /// <summary>
    /// Address of the meta server, which stores the accounts: "wss://" and the host. Empty: the game runs offline.
    /// </summary>
    public string metaServerAddress = "";

    /// <summary>
    /// Web site with the terms of use. Empty: the first scene shows its own privacy notice, and players are not asked
    /// for a rating.
    /// </summary>
    public string site = "";

    /// <summary>A release build logs errors only.</summary>
    public LogKind PrintedLog => isDevelopmentVersion ? LogKind.Info : LogKind.Error;

    protected override void OnLoaded()
    {
        if (commitHash.Length > 0)
            return;
        AssemblyInformationalVersionAttribute? build =
            typeof(VersionsConfig).Assembly.GetCustomAttribute<AssemblyInformationalVersionAttribute>();
        commitHash = build?.InformationalVersion.Split('+') is [_, var hash] ? hash : "unknown";
    }
}

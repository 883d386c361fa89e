using System.Reflection;

namespace Game;

/// <summary>Which build this is, and where it belongs.</summary>
public sealed class VersionsConfig : ConfigSingleton<VersionsConfig>
{
    /// <summary>Also the version of the meta protocol and of the patches.</summary>
    public const string gameVersion = "2020101900";

    /// <summary>Of the data that the build brings.</summary>
    public string patchSha1 = "";

    /// <summary>Of the texts that the build brings, one a language.</summary>
    public string[] localizationPatchesSha1 = [];

    /// <summary>Taken from the build unless given.</summary>
    public string commitHash = "";
    public string branchName = "";
    public bool isDevelopmentVersion;
    public bool autoResetSavesOnVersionMismatch;
    public bool readSavedPatchFileOnClient = true;

    /// <summary>
    /// The meta server, which keeps the accounts: "wss://" and its host. Empty: the game is played without one.
    /// </summary>
    public string metaServerAddress = "";

    /// <summary>
    /// The web site, with the terms below it. Empty: the first scene says itself what is stored, and nobody is asked for a
    /// rating there.
    /// </summary>
    public string site = "";

    /// <summary>A released game prints errors only; everything else is for its developers.</summary>
    public LogKind PrintedLog => isDevelopmentVersion ? LogKind.Info : LogKind.Error;

    protected override void OnLoaded()
    {
        if (commitHash.Length > 0)
            return;
        var build =
            typeof(VersionsConfig).Assembly.GetCustomAttribute<AssemblyInformationalVersionAttribute>();
        commitHash = build?.InformationalVersion.Split('+') is [_, var hash] ? hash : "unknown";
    }
}

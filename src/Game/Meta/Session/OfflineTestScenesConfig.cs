namespace Game;

/// <summary>Test scenes for developers, and the level for the play button.</summary>
public sealed class OfflineTestScenesConfig : ConfigSingleton<OfflineTestScenesConfig>
{
    public string[] ArtScenes = [];
    public string[] GameplayScenes = [];
    public bool usePlayButtonLevelOverride;
    public LevelId playButtonLevel;
}

namespace Game;

/// <summary>Scenes that developers try out, and a level for their play button.</summary>
public sealed class OfflineTestScenesConfig : ConfigSingleton<OfflineTestScenesConfig>
{
    public string[] ArtScenes = [];
    public string[] GameplayScenes = [];
    public bool usePlayButtonLevelOverride;
    public LevelId playButtonLevel;
}

/*
 * Holds the level rows and the online and offline rotations, which name levels by id. GetLevel
 * finds the row through a table built on the first lookup, and gives null for an unknown id.
 */
namespace Game;

public sealed class LevelsConfig : ConfigSingleton<LevelsConfig>
{
    public sealed class Level
    {
        public LevelId id;
    }

    public LevelData[] levels = [];

    /// <summary>Level rotations, in order.</summary>
    public Level[] onlineLevels = [];
    public Level[] offlineLevels = [];
    public LevelId TutorialLevelId;

    private readonly IdTable<LevelData, LevelIdEnum> _levelsCache = new(row => row.id.value);

    public LevelData? GetLevel(int id) => _levelsCache.Get(id, levels);

    public LevelData? GetLevel(LevelId id) => GetLevel(id.value);

    public LevelData? GetTutorial() => GetLevel(TutorialLevelId);
}

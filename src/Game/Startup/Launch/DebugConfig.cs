namespace Game;

/// <summary>Lists for developers.</summary>
public sealed class DebugConfig : ConfigSingleton<DebugConfig>
{
    public List<HeroId> skirmaroCharacterIds = [];
    public List<HeroSkinId> skirmaroCharacterSkinIds = [];
    public List<QuestPoolId> TutorialQuestPools = [];
}

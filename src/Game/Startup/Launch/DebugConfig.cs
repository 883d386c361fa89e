namespace Game;

/// <summary>Lists for developer tools.</summary>
public sealed class DebugConfig : ConfigSingleton<DebugConfig>
{
    public List<HeroId> skirmaroCharacterIds = [];
    public List<HeroSkinId> skirmaroCharacterSkinIds = [];
    public List<QuestPoolId> TutorialQuestPools = [];

    /// <summary>Ids of the players who may send debug commands to a game server.</summary>
    public List<string> developerIds = [];

    /// <summary>Host that is pinged every two seconds while the debug UI is shown; empty for none.</summary>
    public string pingAddress = "";
}

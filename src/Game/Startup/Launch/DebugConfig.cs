namespace Game;

/// <summary>Lists for developers.</summary>
public sealed class DebugConfig : ConfigSingleton<DebugConfig>
{
    public List<HeroId> skirmaroCharacterIds = [];
    public List<HeroSkinId> skirmaroCharacterSkinIds = [];
    public List<QuestPoolId> TutorialQuestPools = [];

    /// <summary>Ids of the players who may command a game server.</summary>
    public List<string> developerIds = [];

    /// <summary>Pinged every two seconds while developers' tools are shown. Empty: nobody.</summary>
    public string pingAddress = "";
}

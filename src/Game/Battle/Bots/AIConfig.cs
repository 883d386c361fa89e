using Game.AI;

namespace Game;

/// <summary>Settings and roster of the bots.</summary>
public sealed class AIConfig : ConfigSingleton<AIConfig>
{
    public BotData[] bots = [];

    /// <summary>One a line.</summary>
    [Authored]
    private string botNames = "";

    [Pending("keeps the split names")]
    public string[] BotNames =>
        botNames.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);

    public struct BotData
    {
        public int minRating;
        public int maxRating;
        public CharacterSpawnData.Hero hero;

        /// <summary>Whose weapons and abilities the bot carries.</summary>
        public HeroId weaponryHero;
        public AbstractBehaviour? ai;

        [Pending("one row for each hero of the deck")]
        public readonly BotData[] GetBotDeck(int count) => [this];
    }
}

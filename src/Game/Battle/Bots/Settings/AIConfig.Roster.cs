/*
 * Turns a roster entry into the list of heroes that a bot brings to a battle. GetBotDeck checks
 * the entry's slots one by one and makes a copy of the entry for each, with the hero filled in. A
 * missing slot, hero or skin gives up the whole deck: the error is logged and GetDefaultDeck
 * returns the configured default hero instead. Callers therefore get as many entries as they asked
 * for, whether or not the entry is valid.
 */
using Game.AI;

namespace Game;

// Which bots play at which rating.
public sealed partial class AIConfig
{
    public struct BotData
    {
        /// <summary>Heroes in a bot's deck if the caller gives no number.</summary>
        public const int DeckCharactersLimit = 1;

        public int weight;
        public int minRating;
        public int maxRating;
        public BotDeckSlot[] botDeck;

        /// <summary>The hero whose stats the bot uses. The deck sets looks and weapons.</summary>
        public HeroId botSkillLevel;
        public int heroLevel;

        /// <summary>Filled in for the entries of a deck.</summary>
        public CharacterSpawnData.Hero hero;

        /// <summary>The hero whose weapons and abilities the bot carries.</summary>
        public HeroId weaponryHero;
        public AbstractBehaviour? ai;

        /// <summary>One entry per hero in the bot's deck.</summary>
        public readonly List<BotData> GetBotDeck(int count)
        {
            if (count == 0)
                count = DeckCharactersLimit;
            // Slots beyond count are ignored, so a deck may be longer than needed but not shorter.
            if (botDeck == null || botDeck.Length < count)
                return Refuse($" (less than {count} chars in deck)", count);
            List<BotData> deck = [];
            foreach (BotDeckSlot slot in botDeck.AsSpan(0, count))
            {
                // Id 0 marks an empty slot and is refused without a lookup in the catalogue.
                HeroData? data = slot.heroId.value == 0 ? null : GameDataConfig.Instance.GetHero(slot.heroId);
                if (data == null)
                    return Refuse("", count);
                // Level 0 means that none was set and counts as 1.
                int level = heroLevel == 0 ? 1 : heroLevel;
                int upgrades = data.upgrades?.Length ?? 0;
                // A level beyond the hero's upgrades drops to 1, not to the highest available:
                // level 5 with 3 upgrades gives 1. A hero without upgrades also ends up here at
                // level 1, which only logs the error.
                if (upgrades < level)
                {
                    Logger.LogError(
                        $"Hero {GetDebugId()} has {upgrades} upgrades but uses level {heroLevel}; level will be forced to 1"
                    );
                    level = 1;
                }
                HeroSkinId skin = slot.GetHeroSkin();
                if (skin.value == 0)
                {
                    Logger.LogError(
                        $"Hero skin set to NONE and there's no default skin for bot {GetDebugId()}, using default bot"
                    );
                    // Drops the heroes already added, so a deck never mixes configured and default
                    // ones.
                    return GetDefaultDeck(count);
                }
                // BotData is a struct, so this is a copy: clearing its deck and level leaves the
                // roster entry as it was, while weight, ratings and ai carry over.
                BotData record = this;
                record.botDeck = [];
                record.botSkillLevel = default;
                record.heroLevel = 0;
                record.hero = new()
                {
                    id = botSkillLevel,
                    level = level,
                    skinId = skin,
                };
                record.weaponryHero = slot.heroId;
                deck.Add(record);
            }
            return deck;
        }

        private readonly List<BotData> Refuse(string why, int count)
        {
            Logger.LogError($"Deck is not configured for bot {GetDebugId()}, using default bot{why}");
            return GetDefaultDeck(count);
        }

        public static PlayerData.Preset[] GetEmptyPresetsForBotDeck() =>
            [.. Enumerable.Range(0, DeckCharactersLimit).Select(_ => new PlayerData.Preset())];

        public readonly BotData GetDefaultBot()
        {
            BotData bot = this;
            bot.botDeck = [];
            bot.botSkillLevel = default;
            bot.heroLevel = 1;
            bot.hero = Instance.defaultHeroForAi;
            bot.weaponryHero = bot.hero.id;
            return bot;
        }

        /// <summary>
        /// The default bot is built once and repeated, so its entries are equal.
        /// </summary>
        public readonly List<BotData> GetDefaultDeck(int count) =>
            [.. Enumerable.Repeat(GetDefaultBot(), count)];

        public readonly string GetDebugId() => $"rating [{minRating}-{maxRating}], hero {hero.id.value}";
    }

    public struct BotDeckSlot
    {
        public HeroId heroId;

        /// <summary>The hero's first skin.</summary>
        public readonly HeroSkinId GetHeroSkin() =>
            GameConfig.Instance.GetHero(heroId)?.skins is [var first, ..] ? first : default;
    }
}

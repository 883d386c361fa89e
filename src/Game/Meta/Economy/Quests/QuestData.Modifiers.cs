/*
 * Defines the filters that narrow down which events a quest counter accepts, one class for each
 * counter type that has a filter. They are plain data, and Counter holds an instance of each, of
 * which the one fitting its type matters. A field left at 0 filters nothing, so a fresh modifier
 * is mostly open. BuyItemModifier departs from this with defaults other than 0, so look at its
 * initial values before relying on the zero rule.
 */
namespace Game;

public sealed partial class QuestData
{
    // Fields with value 0 match everything.
    public sealed partial class Counter
    {
        /// <summary>
        /// By the zero rule a false flag means "don't care", not "must not": with zombie false,
        /// kills of zombies and of others both match. The plain fields describe the killer and
        /// those starting with "enemy" the victim.
        /// </summary>
        public sealed class KillModifier
        {
            public HeroClassEnum playerHeroClass;
            public HeroClassEnum enemyHeroClass;
            public DamageType damageType;
            public WeaponClass weaponClass;
            public HeroId heroId;
            public bool moneyCase;
            public WeaponClass enemyWeaponClass;
            public HeroId enemyHeroId;
            public bool enemyMoneyCase;
            public bool zombie;
            public bool streak;
            public LevelId levelId;
            public AbilityId playerActiveAbility;
            public bool playerMustCrouch;
        }

        public sealed class AbilityUsedModifier
        {
            public AbilityId abilityId;
            public HeroClassEnum heroClass;
            public HeroId heroId;
        }

        /// <summary>
        /// Shared base for modifiers that filter by mission type and level. It is abstract, so each
        /// counter type gets a class of its own, and a field added here reaches all of them.
        /// </summary>
        public abstract class LevelAndMissionModifier
        {
            /// <summary>
            /// Starts as an empty array instead of null, so it can be looped over while unset.
            /// </summary>
            public LevelData.MissionType[] missionTypes = [];
            public LevelId levelId;
        }

        /// <summary>
        /// Adds nothing to the base, but as a separate type it can gain fields without affecting
        /// ItemDeliveredModifier.
        /// </summary>
        public sealed class ControlPointSideChangedModifier : LevelAndMissionModifier;

        public sealed class ItemDeliveredModifier : LevelAndMissionModifier;

        /// <summary>The threshold is in seconds.</summary>
        public sealed class ZoneControlModifier;

        /// <summary>
        /// A slot left at 0 demands no hero, so a quest for one particular hero sets a single
        /// field.
        /// </summary>
        public sealed class CharactersDeckChangedModifier
        {
            public HeroId requiredHero1;
            public HeroId requiredHero2;
            public HeroId requiredHero3;
        }

        /// <summary>
        /// Has the same fields as CharactersDeckChangedModifier but shares no base with it, so a
        /// change to one must be repeated in the other if both need it.
        /// </summary>
        public sealed class EnterBattleModifier
        {
            public HeroId requiredHero1;
            public HeroId requiredHero2;
            public HeroId requiredHero3;
        }

        public sealed class AssistModifier
        {
            public HeroId heroId;
        }

        public sealed class OnlineMatchFinishedModifier
        {
            public bool win;
            public bool streak;
            public int minScore;
            public LevelId levelId;
            /// <summary>
            /// A lower bound, so 0 lets every squad size through.
            /// </summary>
            public int minSquadSize;
            public WeaponClass primaryWeaponClass;
            public WeaponClass secondaryWeaponClass;
            public HeroId heroId;
            public HeroSkinId heroSkinId;
            public AbilityId abilityId;
        }

        /// <summary>
        /// Holds two groups of fields: those up to anyItem describe a purchase, and those after
        /// upgradeItem describe an upgrade and matter when that flag is set.
        /// </summary>
        public sealed class BuyItemModifier
        {
            public WeaponClass weaponClass;
            public WeaponId weaponId;
            public HeroId heroId;
            public AbilityId abilityId;
            public KitId kitId;
            /// <summary>
            /// Starts at -1 and not 0, which keeps level 0 distinguishable from an unset field.
            /// </summary>
            public int level = -1;
            public bool anyItem;

            /// <summary>Counts upgrades of the item given by the fields below.</summary>
            public bool upgradeItem;
            /// <summary>
            /// Set explicitly because the enum's zero member is WeaponOfClass, which would
            /// otherwise be the default.
            /// </summary>
            public MetaItemType itemType = MetaItemType.Hero;
            public WeaponId upgradeWeaponId;
            public HeroId upgradeHeroId;
            public AbilityId upgradeAbilityId;
            public WeaponClass upgradeWeaponClass;
            /// <summary>
            /// Like level, starts at -1 so that 0 remains a value of its own.
            /// </summary>
            public int upgradeToLevel = -1;
        }

        public sealed class EquipmentChangedModifier
        {
            public WeaponClass primaryWeaponClass;
            public WeaponClass secondaryWeaponClass;
            public HeroId heroId;
            public AbilityId abilityId;
        }

        public sealed class MetaRequestSentModifier
        {
            /// <summary>The values match those of the request types in the protocol.</summary>
            public enum RequestType
            {
                ChangeName = 3,
                ChangeHeroSkin = 9,
                ChangeAvatar = 14,
                UpdateCountryCode = 19,
                GetLeaderboard = 20,
                ClaimVideoReward = 23,
                ChangeWeaponSkin = 34,
                ClaimDailyReward = 45,
                ClaimLevelupReward = 76,
                ChangeHeroEquipItem = 77,
                ClaimVictoryChestReward = 83,
            }

            /// <summary>
            /// Starts at 0, which no member of RequestType has; by the zero rule this accepts any
            /// request.
            /// </summary>
            public RequestType type;
        }

        public sealed class LeagueReachedModifier
        {
            public LeagueId league;
            public SubLeagueId subLeague;
        }

        public sealed class GameActionModifier
        {
            public PlayerActionInputType type;
            public ControllableType controllableType;
        }

        public sealed class MoneyCaseHoldTimeModifier
        {
            public WeaponClass primaryWeaponClass;
            public WeaponClass secondaryWeaponClass;
            public HeroId heroId;
            public HeroSkinId heroSkinId;
            public AbilityId abilityId;
            public bool streak;
            public LevelId levelId;
        }

        public sealed class BattlePointsReceivedModifier
        {
            public int minKills;
            public bool win;
            public int numPoints;
        }

        /// <summary>
        /// With patchId left at 0 any badge counts; setting it limits the counter to that badge.
        /// </summary>
        public sealed class PatchesReceivedModifier
        {
            public PatchId patchId;
            public bool win;
        }

        public sealed class EnterControllableModifier
        {
            public ControllableType type;
        }

        public sealed class MatchLeaderModifier
        {
            /// <summary>
            /// The zero rule applies to enums too, so a metric numbered 0 acts as no filter.
            /// </summary>
            public GameResultConfig.LeaderMetricType metric;
        }

        public sealed class QuestCompletedModifier
        {
            public QuestsPoolData.Type type;
        }

        public sealed class QuestPeriodCompletedModifier
        {
            public QuestsPoolData.QuestPeriod type;
        }

        /// <summary>
        /// Joins conditions on the match, such as win, streak and minSquadSize, with filters on the
        /// kills, such as damageType and enemyHeroId. The kill filters repeat only part of
        /// KillModifier: hero classes, playerActiveAbility and playerMustCrouch are absent, and a
        /// filter added there doesn't appear here by itself.
        /// </summary>
        public sealed class OnlineMatchKillsModifier
        {
            public int minKills;
            public bool win;
            public bool streak;
            public int minSquadSize;
            public DamageType damageType;
            public WeaponClass weaponClass;
            public HeroId heroId;
            public bool moneyCase;
            public WeaponClass enemyWeaponClass;
            public HeroId enemyHeroId;
            public bool enemyMoneyCase;
            public bool zombie;
            public LevelId levelId;
        }
    }
}

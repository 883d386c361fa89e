/*
 * Defines what a quest counts: the type names the kind of event, and the modifier object belonging
 * to that type narrows it down. Some types, such as EmotionSent and FriendAdded, have no modifier
 * field. Check reports counters whose type the offline account can't count.
 */
namespace Game;

public sealed partial class QuestData
{
    /// <summary>A counter of a quest. The modifier of its type selects the events that are counted.</summary>
    public sealed partial class Counter : IChecked
    {
        /// <summary>
        /// The explicit numbers keep existing values stable when members are added or reordered. 16
        /// has no member, so don't treat the numbers as a gapless range.
        /// </summary>
        public enum Type
        {
            Kill = 0,
            Assist = 1,
            OnlineMatchFinished = 2,
            AccountLevelReached = 3,
            AccountLevelNext = 4,
            BuyItem = 5,
            EquipmentChanged = 6,
            EmotionSent = 7,
            MetaRequestSent = 8,
            FriendAdded = 9,
            SquadMemberInvited = 10,
            LeagueReached = 11,
            DivisionNext = 12,
            GameAction = 13,
            MoneyCaseHoldTime = 14,
            EnterControllable = 15,
            MatchLeader = 17,
            QuestCompleted = 18,
            OnlineMatchKills = 19,
            ClanJoined = 20,
            BattlePointsReceived = 21,
            PatchesReceived = 22,
            QuestPeriodCompleted = 23,
            AbilityUsed = 24,
            ControlPointSideChanged = 25,
            ItemDelivered = 26,
            ZoneControl = 27,
            CharactersDeckChanged = 28,
            EnteredBattle = 29,
        }

        /// <summary>
        /// Chooses the kind of item in BuyItemModifier, where the field starts as Hero and not as
        /// the zero member.
        /// </summary>
        public enum MetaItemType
        {
            WeaponOfClass,
            Weapon,
            Hero,
            Ability,
            SpecificWeapon,
            SpecificHero,
            SpecificAbility,
        }

        /// <summary>
        /// Starts as Kill, the zero member, so a counter left at its defaults counts kills without
        /// any filter.
        /// </summary>
        public Type type;

        /// <summary>Number of events needed.</summary>
        public int threshold = 1;

        /// <summary>
        /// Every modifier is created along with the counter, whatever its type, so reading one
        /// needs no null check. A new type with a filter needs its own field here and a class among
        /// the modifiers.
        /// </summary>
        public KillModifier killModifier = new();
        public AbilityUsedModifier abilityUsedModifier = new();
        public ControlPointSideChangedModifier pointSideChangedModifier = new();
        public ItemDeliveredModifier itemDeliveredModifier = new();
        public ZoneControlModifier zoneControlModifier = new();
        public CharactersDeckChangedModifier charactersDeckChangedModifier = new();
        public EnterBattleModifier enterBattleModifier = new();
        public AssistModifier assistModifier = new();
        public OnlineMatchFinishedModifier onlineMatchFinishedModifier = new();
        public BuyItemModifier buyItemModifier = new();
        public EquipmentChangedModifier equipmentChangedModifier = new();
        public MetaRequestSentModifier metaRequestSentModifier = new();
        public LeagueReachedModifier leagueReachedModifier = new();
        public GameActionModifier gameActionModifier = new();
        public MoneyCaseHoldTimeModifier moneyCaseHoldTimeModifier = new();
        public BattlePointsReceivedModifier battlePointsReceivedModifier = new();
        public PatchesReceivedModifier patchesReceivedModifier = new();
        public EnterControllableModifier enterControllableModifier = new();
        public MatchLeaderModifier matchLeaderModifier = new();
        public QuestCompletedModifier questCompletedModifier = new();
        public QuestPeriodCompletedModifier questPeriodCompletedModifier = new();
        public OnlineMatchKillsModifier onlineMatchKillsModifier = new();

        /// <summary>
        /// An empty result means no problem; otherwise there is one message, such as "the offline
        /// account doesn't count MatchLeader" if OfflineServer.Counts rejects that type. Only the
        /// type is examined, not the threshold or the modifiers.
        /// </summary>
        public IEnumerable<string> Check() =>
            OfflineServer.Counts(type) ? [] : [$"the offline account doesn't count {type}"];
    }
}

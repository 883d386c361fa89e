/*
 * Groups quests under a pool id, with a type, unlock conditions and a reward kit that its quests
 * can share. The conditions are plain data here: two properties sort them into those about a pool
 * and those about a list of quests, and nothing in these types evaluates them. Whether a pool is
 * disabled depends on its own flag and on the list in QuestsConfig.
 */
namespace Game;

/// <summary>A group of related quests.</summary>
public sealed class QuestsPoolData
{
    public enum Type
    {
        Tutorial,
        Common,
        Premium,
        SpecialOperation,
    }

    public enum Difficulty
    {
        Easy,
        Medium,
        Hard,
    }

    public enum QuestPeriod
    {
        Event,
        Daily,
        Weekly,
        Monthly,
        SpecialOperations,
        Contracts,
        Session,
        Match,
        Tutorial,
    }

    public enum QuestUnlockConditionType
    {
        NoTutorialQuestsGiven,
        QuestPoolComplete,
        QuestPoolRewardTaken,
        QuestsComplete,
        QuestsRewardTaken,
        PlayerLevelGreaterThan,
    }

    public sealed class QuestUnlockCondition
    {
        public QuestUnlockConditionType unlockIf = QuestUnlockConditionType.QuestPoolRewardTaken;
        public QuestPoolId poolId;
        public QuestId[] questIds = [];
        public int playerLevel = 1;

        /// <summary>
        /// NoTutorialQuestsGiven and PlayerLevelGreaterThan belong neither to this group nor to the
        /// quest list group, so both properties are false for them.
        /// </summary>
        public bool IsQuestPoolRelatedCondition =>
            unlockIf
                is QuestUnlockConditionType.QuestPoolComplete
                    or QuestUnlockConditionType.QuestPoolRewardTaken;

        public bool IsQuestListRelatedCondition =>
            unlockIf is QuestUnlockConditionType.QuestsComplete or QuestUnlockConditionType.QuestsRewardTaken;
    }

    public Type type;
    public QuestPoolId group;
    public QuestUnlockCondition[] unlockConditions = [];
    public QuestUnlockCondition unlockCondition = new();

    /// <summary>Comment for content authors.</summary>
    public string commentary = "";
    public KitId sharedQuestRewardKit;
    public bool disablePool;
    public QuestData[] quests = [];

    /// <summary>
    /// Evaluated anew at each read, whereas the look-ups in QuestsConfig keep the answer from when
    /// they were built.
    /// </summary>
    public bool DisablePool => disablePool || QuestsConfig.Instance.DisabledPools.Contains(group);
    public Difficulty difficulty => Difficulty.Easy;
    public bool HasTimeouts => false;
}

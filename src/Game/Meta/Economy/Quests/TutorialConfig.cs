namespace Game;

/// <summary>Tutorial in the menus for new players, driven by the state of their first quests.</summary>
public sealed class TutorialConfig : ConfigSingleton<TutorialConfig>
{
    public enum QuestState
    {
        Active,
        ActiveAndCompleted,
        ActiveAndNotCompleted,
        RewardTaken,
    }

    public enum PoolState
    {
        RewardNotTaken,
    }

    public enum StepAction
    {
        ShowPopup,
        ShowHints,
    }

    /// <summary>Tutorial steps for one quest. The first entry that applies to a screen is used.</summary>
    public sealed class TutorialQuest
    {
        public record struct QuestCondition(QuestId QuestId, QuestState QuestState);

        /// <summary>
        /// If true, the entry applies until the pool's reward was claimed; otherwise while the quest is in the given
        /// state.
        /// </summary>
        public bool PoolAsCondition;
        public QuestId QuestId;
        public QuestState QuestState;
        public QuestPoolId Pool;
        public PoolState PoolState;
        public QuestCondition[] Conditions = [];
        public TutorialScreen[] TutorialScreens = [];
    }

    public sealed class TutorialScreen
    {
        public UIScreens UiScreen;
        public TutorialStep[] Steps = [];

        /// <summary>After the last step, this entry is never shown again.</summary>
        public bool FinalizeQuest;
    }

    public sealed class TutorialStep
    {
        public StepAction Action;

        /// <summary>Continues after the chest was opened.</summary>
        public bool ForceCurrentScreen;
        public bool ShowOnce;

        /// <summary>Id for analytics.</summary>
        public string PopupId = "";
        public string Header = "";
        public string Text = "";
        public Sprite? Image;

        /// <summary>Names of the buttons that the player has to press.</summary>
        public string[] ButtonNames = [];
        public bool UpdateOnDataChanged;
        public bool WaitForAllButtons;
        public bool SameNameButtons;
    }

    /// <summary>The quest that completes the tutorial; without one the tutorial never ends.</summary>
    [Authored]
    private QuestId _lastTutorialQuest;

    [Authored]
    private QuestState _finishedTutorialState = QuestState.ActiveAndCompleted;

    [Authored]
    private TutorialQuest[] _tutorialQuests = [];

    [Authored]
    private QuestId[] _watchedQuests = [];

    [Authored]
    private HeroId[] _watchedHeroes = [];

    /// <summary>Regular quests are unlocked when the reward of this pool was claimed.</summary>
    public QuestPoolId UnlockRegularQuestsAfterPool;

    public static TutorialQuest[] TutorialQuests => Instance._tutorialQuests;

    // Reported to analytics during the tutorial.
    public static QuestId[] WatchedQuests => Instance._watchedQuests;
    public static HeroId[] WatchedHeroes => Instance._watchedHeroes;

    public static bool IsMetaTutorialFinished =>
        Instance._lastTutorialQuest.value >= 1
        && Account.Instance.CheckQuestState(
            Instance._lastTutorialQuest,
            Instance._finishedTutorialState,
            ignoreSkipTutorialFlag: true
        );
}

using Game.UI2;

namespace Game;

/// <summary>How new players are led through the menus, by the state of their first quests.</summary>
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

    /// <summary>One quest's worth of guidance. The first that applies to a screen wins.</summary>
    public sealed class TutorialQuest
    {
        public record struct QuestCondition(QuestId QuestId, QuestState QuestState);

        /// <summary>Applies while the reward of the pool is not taken, else while the quest is in its state.</summary>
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

        /// <summary>After the last step the whole entry never comes again.</summary>
        public bool FinalizeQuest;
    }

    public sealed class TutorialStep
    {
        public StepAction Action;

        /// <summary>Goes on after the chest is open.</summary>
        public bool ForceCurrentScreen;
        public bool ShowOnce;

        /// <summary>For the studio's figures.</summary>
        public string PopupId = "";
        public string Header = "";
        public string Text = "";
        public Sprite? Image;

        /// <summary>Buttons to press, by the names of their objects.</summary>
        public string[] ButtonNames = [];
        public bool UpdateOnDataChanged;
        public bool WaitForAllButtons;
        public bool SameNameButtons;
    }

    /// <summary>The quest that ends the guidance; without one it never ends.</summary>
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

    /// <summary>Once its reward is taken, ordinary quests come.</summary>
    public QuestPoolId UnlockRegularQuestsAfterPool;

    public static TutorialQuest[] TutorialQuests => Instance._tutorialQuests;

    // Told to the studio while the guidance lasts.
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

/*
 * Describes one quest and works out its target, its progress and the kit it pays. The target comes
 * from the counters or from a patched sum, and both progress overloads divide by it. A pooled
 * reward is looked up through QuestsConfig at each read, so it follows the pools known to that
 * catalogue's caches.
 */
namespace Game;

/// <summary>A quest: its counters and its reward.</summary>
public sealed partial class QuestData
{
    public enum UICardType
    {
        Premium,
        Method,
        Combat,
        Meta,
        Purpose,
        Achievements,
    }

    public enum CountersOperator
    {
        All,
        Any,
    }

    public enum RewardType
    {
        SoftCurrency,
        HardCurrency,
        EventCurrency,
    }

    /// <summary>Unique in the catalogue.</summary>
    public QuestId id;
    public int minPlayerLevel;
    public HeroId[] requiredHeroes = [];
    public QuestConditionType requiredHeroesType;
    public HeroClassEnum[] requiredHeroClasses = [];
    public QuestConditionType requiredClassesType;
    public string name = "";
    public string description = "";
    public CensorshipManager.ContentType censoredType;
    public Sprite? icon;
    public Sprite? censoredIcon;
    public Sprite? contentIcon;

    /// <summary>Used unless the pool has a shared reward.</summary>
    public KitId questRewardKit;
    public bool getRewardFromPool = true;

    /// <summary>Whether the quest's button opens a screen.</summary>
    public bool OpenScreen;
    public UIScreens QuestScreen = UIScreens.CollectionScreen;
    public bool duringOneMatch;
    public UICardType uiCardType = UICardType.Combat;
    public CountersOperator countersOperator;
    public Counter[] counters = [];

    /// <summary>The target from a data patch; −1 to use the sum of the counters.</summary>
    public int countersSum = -1;

    /// <summary>
    /// The flag alone decides the source; questRewardKit is no fallback for a pool without a kit. A
    /// quest found only in disabled pools has no pool in the look-up and gets the default id.
    /// </summary>
    public KitId QuestRewardKit =>
        getRewardFromPool
            ? QuestsConfig.Instance.GetQuestPool(id)?.sharedQuestRewardKit ?? default
            : questRewardKit;

    public void SetQuestRewardKit(KitId kit) => questRewardKit = kit;

    public Sprite? Icon => CensorshipManager.IsCensored(censoredType) ? censoredIcon : icon;
    public Sprite? ContentIcon => contentIcon;

    /// <summary>
    /// Any takes the average in whole numbers: thresholds 5 and 10 give 15 / 2 = 7, where All gives
    /// 15. A patched sum replaces the 15 and is still divided for Any, which gives 0 without
    /// counters.
    /// </summary>
    public int GetQuestTargetCounter()
    {
        int sum = countersSum != -1 ? countersSum : counters.Sum(counter => counter.threshold);
        return countersOperator switch
        {
            CountersOperator.All => sum,
            CountersOperator.Any when counters.Length > 0 => sum / counters.Length,
            _ => 0,
        };
    }

    public float GetQuestProgressNormalized(int progress) => GetQuestProgressNormalized(progress, out _);

    public float GetQuestProgressNormalized(int progress, out int target)
    {
        // A target of 0 yields 0 instead of a division by zero. Progress is not clamped: 15 of 10
        // gives 1.5.
        target = GetQuestTargetCounter();
        return target == 0 ? 0 : (float)progress / target;
    }
}

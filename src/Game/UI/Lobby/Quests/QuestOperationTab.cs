using Game.Meta;
using Period = Game.QuestsPoolData.QuestPeriod;

namespace Game.UI2;

/// <summary>All quests in a row: completed ones first, then by progress.</summary>
public sealed class QuestOperationTab : UiTab
{
    [Authored]
    private QuestCard _card = null!;

    [Authored]
    private ScrollView _scrollView = null!;

    /// <summary>Plays whenever the list is rebuilt.</summary>
    [Authored]
    private AnimatedRectTransform? _scrollViewAnimation;

    private readonly List<QuestCard> _poolList = [];
    private readonly List<QuestCard> _questCards = [];
    private PoolContainer<QuestCard> _pool = null!;
    private bool _isMetaTutorialFinished;
    private bool _isRewardedVideoAvailable;

    protected override void OnWake()
    {
        base.OnWake();
        _pool = new(_card, 10);
        ClientManager.Instance.OnVideoAdQuestAddedNotification += UpdateQuestData;
        ClientManager.Instance.OnVideoAdQuestReplacedNotification += UpdateQuestData2;
    }

    private void UpdateQuestData(VideoAdAddQuestNotificationEvent.Status status)
    {
        if (status == VideoAdAddQuestNotificationEvent.Status.Ok && this.Exists())
            UpdateTabData();
    }

    private void UpdateQuestData2(VideoAdReplaceQuestNotificationEvent.Status status)
    {
        if (status == VideoAdReplaceQuestNotificationEvent.Status.Ok && this.Exists())
            UpdateTabData();
    }

    public override bool DoesTabNeedsUpdate(out float updateIntervalSec)
    {
        updateIntervalSec = 1;
        return true;
    }

    public override void OnTabUpdateByTime()
    {
        Account.Instance.UpdateQuestsIfNeeded(UpdateTabData);
        foreach (QuestCard card in _questCards)
            card.UpdateTimer(true);
    }

    public override void OnTabDisabled() => StoreQuests();

    public void StoreQuests()
    {
        foreach (QuestCard card in _poolList)
            _pool.StoreItem(card);
        _poolList.Clear();
        _questCards.Clear();
    }

    public override void UpdateTabData()
    {
        StoreQuests();
        _isMetaTutorialFinished = TutorialConfig.IsMetaTutorialFinished;
        _isRewardedVideoAvailable =
            _isMetaTutorialFinished
            && VideoAdManager.AreVideosPaid
            && IronSourceManager.IsRewardedVideoAvailable;
        List<Account.Quest> regular = [],
            premium = [],
            tutorial = [];
        foreach (Account.QuestGroup group in Account.Instance.GetQuestGroups())
        {
            if (group.period == Period.Tutorial)
            {
                tutorial.AddRange(group.quests);
                continue;
            }
            regular.AddRange(group.quests);
            premium.AddRange(group.premiumQuests);
            // Periods without quests show when they restart.
            if (_isMetaTutorialFinished && group.period != Period.Contracts && group.quests.Count == 0)
                regular.Add(new() { period = group.period });
        }
        if (_isMetaTutorialFinished && premium.Count == 0)
            premium.Add(new() { period = Period.Contracts });

        List<(Account.Quest Quest, bool IsPremium)> cards =
        [
            .. regular.Where(quest => quest.ready).Select(quest => (quest, false)),
            .. tutorial.OrderBy(quest => quest.ready).Select(quest => (quest, false)),
            .. premium.OrderBy(quest => quest.ready).Select(quest => (quest, true)),
            .. regular
                .Where(quest => !quest.ready)
                .OrderBy(quest => quest.period)
                .ThenBy(GetNormalizedProgress)
                .Select(quest => (quest, false)),
        ];
        // Only the first cards are visible without scrolling, so those with a reward must be among them.
        foreach ((Account.Quest quest, bool isPremium) in cards.OrderByDescending(IsClaimable))
            InitCard(quest, isPremium);
        _scrollView.Normalized = Vector2.Zero;
        _scrollViewAnimation.OrNull()?.PlayAll();
        DialogMessageScreen.HideWait();
    }

    private static bool IsClaimable((Account.Quest Quest, bool IsPremium) card) =>
        card.Quest is { ready: true, rewardClaimed: false }
        && (!card.IsPremium || Account.Instance.HasPremium);

    private static float GetNormalizedProgress(Account.Quest quest) =>
        QuestsConfig.Instance.GetQuest(quest.id)?.GetQuestProgressNormalized(quest.progress) ?? 0;

    private void InitCard(Account.Quest quest, bool isPremium)
    {
        Account.QuestGroup? group = Account.Instance.GetQuestGroupInfo(quest.period);
        if (quest.id.value < 1 && group == null)
            return;
        QuestCard card = _pool.GetItem(_scrollView.Content.Object);
        card.Object.Index = int.MaxValue;
        card.Animation.ResetAnimation();
        _poolList.Add(card);
        bool hasTimer = _isMetaTutorialFinished && quest.period != Period.Tutorial;
        if (quest.id.value < 1)
            card.SetQuestAddButton(group!, _isRewardedVideoAvailable ? Add : null);
        else
            card.SetQuest(
                quest,
                isPremium,
                group?.finishTimestamp ?? default,
                Claim,
                hasTimer && _isRewardedVideoAvailable ? Replace : null
            );
        card.UpdateTimer(hasTimer);
        if (hasTimer)
            _questCards.Add(card);

        void Add() => VideoAdManager.Instance.ShowQuestAddVideo(quest.period, UpdateTabData, checkMeta: true);

        void Replace() =>
            VideoAdManager.Instance.ShowQuestReplacementVideo(quest.period, UpdateTabData, checkMeta: true);
    }

    /// <summary>Animates the cards, then requests the reward. Further clicks are ignored.</summary>
    private void Claim(QuestCard clicked)
    {
        if (!GameUI.Instance.ProtectAgainstRunningMultipleActionsByAnimation())
            return;
        clicked.IsClaimable = false;
        ScreenReports.QuestClicked(clicked.Quest.id);
        int place = clicked.Object.Index;
        foreach (QuestCard card in _poolList)
            if (card.Object.Index > place)
                card.Animation.RunMoveLeftAnimation();
        clicked.Animation.RunHideAnimation(() => ClaimReward(clicked.Quest));
    }

    private void ClaimReward(Account.Quest quest)
    {
        DialogMessageScreen.ShowPerformingOperationMessage();
        KitId kit = QuestsConfig.Instance.GetQuest(quest.id)?.QuestRewardKit ?? default;
        Account.Instance.ClaimQuestReward(
            quest.id,
            rewards =>
            {
                DialogMessageScreen.HideDialogMessage(true);
                LootboxOpenScreen.ShowRewards(rewards, kit);
                ScreenReports.QuestClaimed(quest.id, rewards, kit);
            },
            _ =>
            {
                UpdateTabData();
                DialogMessageScreen.ShowErrorDuringPerformOperationMessage();
            }
        );
    }
}

namespace Game.UI2;

/// <summary>A quest, or a placeholder for a period without quests.</summary>
public sealed class QuestCard : Component
{
    /// <summary>Images in the colour of the period.</summary>
    [Authored]
    private Image[] _cornerQuestImage = [];

    [Authored]
    private Image[] _backQuestImage = [];

    [Authored]
    private Image _currentQuestImage = null!;

    [Authored]
    private Image? _currentTopImage;

    [Authored]
    private Text _period = null!;

    [Authored]
    private Image _rewardImage = null!;

    [Authored]
    private Text? _rewardName;

    [Authored]
    private Text _currentQuestText = null!;

    [Authored]
    private Text _rewadText = null!;

    [Authored]
    private ShardSlider _shardSlider = null!;

    [Authored]
    private Button _claimButtonConditional = null!;

    /// <summary>Shown if the quest requires premium.</summary>
    [Authored]
    private SceneObject? _locked;

    [Authored]
    private SceneObject[] _questConditionals = [];

    [Authored]
    private SceneObject[] _timerConditionals = [];

    [Authored]
    private Text _timer = null!;

    [Authored]
    private SceneObject _timerRoot = null!;

    /// <summary>Replaces the quest after a rewarded video.</summary>
    [Authored]
    private Button _questReplacementButton = null!;

    /// <summary>Offers another quest for rewarded videos when the period has none left.</summary>
    [Authored]
    private SceneObject _questAddRoot = null!;

    [Authored]
    private Button _questAddButton = null!;

    [Authored]
    private Text _questAddCaption = null!;

    [Authored]
    private QuestCardAnimation _questCardAnimation = null!;

    private DateTime _finishTime;
    private Action<QuestCard>? _claim;
    private Action? _watchVideo;

    public QuestCardAnimation Animation => _questCardAnimation;
    public Account.Quest Quest { get; private set; } = new();

    public bool IsClaimable
    {
        set => _claimButtonConditional.IsInteractable = value;
    }

    protected override void OnWake()
    {
        _claimButtonConditional.Clicked.Add(() => _claim?.Invoke(this));
        _questReplacementButton.Clicked.Add(() => _watchVideo?.Invoke());
        _questAddButton.Clicked.Add(() => _watchVideo?.Invoke());
    }

    /// <param name="replace">Null if no video is available.</param>
    public void SetQuest(
        Account.Quest quest,
        bool isPremium,
        DateTime finishTime,
        Action<QuestCard> claim,
        Action? replace
    )
    {
        (Quest, _finishTime, _claim, _watchVideo) = (quest, finishTime, claim, replace);
        Toggle(true);
        ApplyLook(quest.period);
        bool isFinished = quest is { ready: true, rewardClaimed: false };
        if (QuestsConfig.Instance.GetQuest(quest.id) is not { } data)
        {
            _currentQuestText.Value = "MISSING QUEST";
            _rewadText.Value = $"ID {quest.id.value}";
            isFinished = false;
            _watchVideo = null;
        }
        else
        {
            _currentQuestText.Value = TextsManager.GetText(data.name).ToUpperInvariant();
            _rewadText.Value = TextsManager.GetText(data.description);
            _currentQuestImage.Sprite = data.ContentIcon ?? data.Icon;
            UIConfig.Instance.ShowChest(_rewardImage, data.QuestRewardKit);
            if (KitsConfig.Instance.GetKit(data.QuestRewardKit) is { } reward)
                UiElements.Write(
                    _rewardName,
                    reward.additionalListIds is []
                        ? UIConfig.NameContents(reward.name, reward.itemsListId)
                        : TextsManager.GetText(reward.name)
                );
            _shardSlider.maxValue = data.GetQuestTargetCounter();
            _shardSlider.value = quest.progress;
        }
        bool canClaim = isFinished && (!isPremium || Account.Instance.HasPremium);
        _claimButtonConditional.Object.IsActive = canClaim;
        IsClaimable = true;
        _shardSlider.Object.IsActive = _timerRoot.IsActive = !isFinished;
        _questReplacementButton.Object.IsActive = _watchVideo != null && !isFinished;
        UiElements.Show(_locked, isPremium && !Account.Instance.HasPremium);
    }

    /// <summary>Shows that the period has no quests until it restarts.</summary>
    /// <param name="add">Null if no video is available.</param>
    public void SetQuestAddButton(Account.QuestGroup group, Action? add)
    {
        _watchVideo = add;
        (Quest, _finishTime, _claim) = (new() { period = group.period }, group.finishTimestamp, null);
        Toggle(false);
        ApplyLook(group.period);
        _claimButtonConditional.Object.IsActive = false;
        UiElements.Show(_locked, false);
        _timerRoot.IsActive = true;
        _shardSlider.Object.IsActive = _questReplacementButton.Object.IsActive = false;
        _questAddRoot.IsActive = group.canAddQuestsByWatchingVideoAd && VideoAdManager.AreVideosPaid;
        int watched = group.numVideoAdsWatched,
            needed = QuestsConfig.Instance.GetQuestPeriodData(group.period)?.numVideosPerQuest ?? watched;
        _questAddCaption.Value = TextsManager.GetTextFormat("videoad_bonus_watch_hint", watched, needed);
        _questAddButton.IsInteractable = watched < needed && add != null;
    }

    private void Toggle(bool isQuest)
    {
        foreach (SceneObject part in _questConditionals)
            part.IsActive = isQuest;
        foreach (SceneObject part in _timerConditionals)
            part.IsActive = !isQuest;
    }

    private void ApplyLook(QuestsPoolData.QuestPeriod period)
    {
        UIConfig.QuestUIInfo look = UIConfig.Instance.GetQuestUIInfo(period);
        if (_currentTopImage.Exists())
            _currentTopImage.Sprite = look.questTypeImage;
        _period.Value = TextsManager.GetText(look.name);
        foreach (Image image in _cornerQuestImage)
            image.Color = look.questCornerColor.WithAlpha(image.Color.A);
        foreach (Image image in _backQuestImage)
            image.Color = look.questBackColor.WithAlpha(image.Color.A);
    }

    public void UpdateTimer(bool hasTimer)
    {
        if (!hasTimer)
        {
            _timerRoot.IsActive = false;
            return;
        }
        // Periods end in local time.
        TimeSpan left = _finishTime - Clock.Local.DateTime;
        if (left >= TimeSpan.Zero)
            _timer.Value = TimeTexts.Left(left);
    }
}

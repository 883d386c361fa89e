using Game.Meta;

namespace Game.UI2;

/// <summary>
/// Animates the rewards of a match in sequence: the result, then the badges one by one, and in parallel with the first
/// badge the stars, the chest, gold and experience.
/// </summary>
public sealed partial class PostmatchScreenRewardsTab : UiTab
{
    /// <summary>The configured times are in frames of this length.</summary>
    private const float FrameTime = 1 / 30f;

    /// <summary>Seconds in which the bar of the victory chest fills.</summary>
    private const float ChestTime = 1 / 3f;

    /// <summary>Seconds in which the badges move from the stack to their places.</summary>
    private const float SpreadTime = 1 / 6f;

    private const int VictoryBadge = 50;
    private const int DefeatBadge = 51;

    private static bool _reset;

    static PostmatchScreenRewardsTab() => App.Resetting += () => _reset = false;

    [Authored]
    private PostmatchAchievementInfo _achievementInfoTemplate = null!;

    [Authored]
    private ScrollView _achievsRoot = null!;

    [Authored]
    private float _cardSpacing = 14;

    /// <summary>Elements shown without premium and with it, in two pairs.</summary>
    [Authored]
    private SceneObject[] _conditional = [];

    [Authored]
    private AnimatedRectTransform[] _baseBlocks = [];

    /// <summary>Victory, then defeat.</summary>
    [Authored]
    private AnimatedRectTransform[] _victory = [];

    [Authored]
    private Curve? _defaultCurve;

    [Authored]
    private Button _skipButton = null!;

    [Authored]
    private float _cardTime = 1 / 3f;

    [Authored]
    private float _fadeTime = 0.5f;

    [Authored]
    private int _shortDelay = 10;

    [Authored]
    private int _longDelay = 30;

    /// <summary>Factor for all times while the player skips.</summary>
    [Authored]
    private float _skipModifier = 0.2f;

    [Authored]
    private AudioClipPlayer? _audioScreenStart;

    [Authored]
    private AudioClipPlayer? _audioCardAppear;

    [Authored]
    private AudioClipPlayer? _audioCardsSpread;

    private readonly List<(PatchData Badge, int Amount)> _achievements = [];
    private readonly List<PostmatchAchievementInfo> _infos = [];
    private PostmatchScreen? _postmatchScreen;
    private Coroutine? _tabAnimation;
    private bool _victoryChestContinue;
    private bool _skip;

    /// <summary>Plays the animation for a new match when the tab opens next.</summary>
    public static void Reset() => _reset = true;

    private static MatchDoneEvent Result => MatchDoneEvent.LatestMatchResult;
    private static Meta.Account Before => Result.previousAccount;
    private static Meta.Account After => Result.account;
    private float Pace => _skip ? _skipModifier : 1;
    private bool IsAnimating => _tabAnimation is { IsDone: false };

    protected override void OnWake()
    {
        base.OnWake();
        _skipButton.Clicked.Add(() => _skip = true);
    }

    public override void UpdateTabData()
    {
        if (IsAnimating && !_victoryChestContinue)
        {
            // The player has returned from the victory chest.
            _victoryChestContinue = true;
            return;
        }
        if (!_reset)
            return;
        _reset = false;
        _tabAnimation?.Stop();
        StopTasks();
        _skipButton.Object.IsActive = true;
        _victoryChestContinue = true;
        _skip = _videoAdClaimed = false;
        _selectedInfo = null;
        _levelMarker.OrNull()?.InitAll();
        _postmatchScreen = GetOwnerScreen<PostmatchScreen>();
        bool isComplete = Result is { players.Length: > 0 };
        _postmatchScreen?.EnableToggle(PostmatchScreen.PostmatchScreenTab.RewardsTab, isComplete);
        if (!isComplete)
        {
            Logger.LogError("[PostmatchScreenRewardsTab] Match data incomplete");
            return;
        }
        Prepare();
        _tabAnimation = Run(TabAnimation());
    }

    /// <summary>Skips the rest of the animation, unless the tab is hidden because the victory chest opens.</summary>
    public override void OnTabDisabled() => _skip |= IsAnimating && _victoryChestContinue;

    private void Prepare()
    {
        List<AnimatedRectTransform> blocks = [];
        Object.GetAll(blocks, Search.Below, true);
        foreach (AnimatedRectTransform block in blocks)
            block.Init();
        ResetCounters();
        CollectBadges();
        ShowRewardBreakdown();
        ScreenReports.MatchRewarded(Result, _achievements);
        foreach (SceneObject card in _achievsRoot.Content.Object.Children.ToArray())
            card.DestroyNow();
        _infos.Clear();
        // An open badge description disabled it.
        _achievsRoot.IsEnabled = true;
        ResetLeague();
        UpdateConditional();
    }

    private void CollectBadges()
    {
        _achievements.Clear();
        foreach (
            MatchDoneEvent.PatchReward earned in Result
                .patchRewards.OrderBy(reward => reward.patchId.value)
                .DistinctBy(reward => reward.patchId)
        )
            if (PatchesConfig.Instance.GetPatch(earned.patchId) is { } badge)
                _achievements.Add((badge, earned.amount));
    }

    private void UpdateConditional()
    {
        bool hasPremium = Account.Instance.HasPremium;
        for (int i = 0; i < _conditional.Length; i++)
        {
            _conditional[i].IsActive = i % 2 == 1 == hasPremium;
            _conditional[i].GetBelow<PremiumPlate>(true)?.UpdateTimer();
        }
        _videoReward.Object.IsActive = !_videoAdClaimed && VideoAdManager.AreVideosPaid;
        _videoClaimed.IsActive = _videoAdClaimed;
    }

    private IEnumerator<Wait> TabAnimation()
    {
        yield return WaitForFrames(8);
        foreach (AnimatedRectTransform block in _baseBlocks)
            PlayAll(block, _cardTime, _defaultCurve);
        yield return WaitForFrames(_shortDelay);
        _audioScreenStart.OrNull()?.Play();
        TeamId own = PostmatchScreenLeadersTab.FindPlayer(Result, After.playerId)?.team ?? Result.team;
        AnimatedRectTransform title = _victory[own == Result.winners ? 0 : 1];
        const float titleTime = 1 / 6f;
        PlayAll(title, titleTime);
        yield return WaitForFrames(_longDelay);
        yield return PlayAll(title, titleTime, backwards: true);

        yield return Wait.For(ShowCards());
        yield return WaitForFrames(11);
        yield return Wait.For(SpreadCards());
        _skip = false;
        _skipButton.Object.IsActive = false;
        _tabAnimation = null;
    }

    private float CardStep => _achievementInfoTemplate.Object.Get<UiRect>()!.Width + _cardSpacing;

    /// <summary>Stacks the badges in the centre. The empty slots behind them fill the row.</summary>
    private IEnumerator<Wait> ShowCards()
    {
        const float offset = 5;
        float room = _achievsRoot.Viewport.Rect.Width;
        int count = (int)Math.Max(_achievements.Count, room / CardStep);
        for (int i = 0; i < count; i++)
        {
            PostmatchAchievementInfo card = _achievementInfoTemplate.Clone(_achievsRoot.Content.Object);
            card.Object.IsActive = true;
            _infos.Add(card);
            card.Rect.AnchoredPosition = new((room - card.Rect.Rect.Width) / 2 + i * offset, 0);
            if (i < _achievements.Count)
            {
                (PatchData badge, int amount) = _achievements[i];
                card.SetData(badge, () => ToggleAchievementDescription(badge, card), amount.ToString());
                _audioCardAppear.OrNull()?.Play();
                card.Animated.OrNull()?.InitAll();
                card.Animated.OrNull()?.PlayAll(_cardTime, _defaultCurve);
            }
            else
                card.Object.Index = 0;
            if (i == 0)
            {
                yield return Wait.For(ProgressLeague());
                yield return Wait.For(FillVictoryChest());
                AnimateCounters();
            }
            if (!_skip && i < _achievements.Count)
                yield return Wait.Seconds(_cardTime);
        }
        if (count == 0)
        {
            yield return Wait.For(ProgressLeague());
            yield return Wait.For(FillVictoryChest());
            AnimateCounters();
        }
    }

    private IEnumerator<Wait> SpreadCards()
    {
        _audioCardsSpread.OrNull()?.Play();
        float[] from = [.. _infos.Select(card => card.Rect.AnchoredPosition.X)];
        for (float passed = 0; passed < SpreadTime && !_skip; passed += Clock.Delta)
        {
            Place(passed / SpreadTime);
            yield return Wait.Frame;
        }
        Place(1);
        _achievsRoot.Content.SizeDelta = new(
            CardStep * _infos.Count - _cardSpacing,
            _achievsRoot.Content.SizeDelta.Y
        );

        void Place(float part)
        {
            for (int i = 0; i < _infos.Count; i++)
                _infos[i].Rect.AnchoredPosition = new(Ease.Lerp(from[i], CardStep * i, part), 0);
        }
    }

    private Wait PlayAll(
        AnimatedRectTransform block,
        float time,
        Curve? curve = null,
        bool backwards = false
    ) => block.PlayAll(time < 0 ? time : time * Pace, curve, backwards);

    private Wait WaitForFrames(int frames) => Wait.Seconds(frames * FrameTime * Pace);

    public void PlayButtonClick() => PostmatchScreen.PlayAgain();
}

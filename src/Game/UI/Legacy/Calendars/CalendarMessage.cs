/*
 * Shows a row of daily rewards and a button that claims the next one; subclasses supply the
 * rewards, the claimed count and the claim itself. Show checks CanShow, then ResetAll destroys the
 * old views, lays out the days around the current one and labels the button. SetData sets the
 * claimed count that UpdateActionButton reads, so their order matters. Hide leaves the views in
 * place until OnHideRoutineFinish clears them.
 */
using Game.Meta;
using Reward = Game.PlayerProgressionConfig.Reward;

namespace Game.UI;

/// <summary>
/// A calendar of daily rewards. The current day is highlighted, and the last day is always visible.
/// </summary>
public abstract class CalendarMessage : PopupMessage
{
    [Authored]
    private Button _actionButton = null!;

    [Authored]
    private Image _actionButtonBorder = null!;

    [Authored]
    private CustomMeshUIElement? _actionButtonFX;

    [Authored]
    private Text _actionButtonLabel = null!;

    [Authored]
    private CustomCanvasGroup _backgroundGroup = null!;

    [Authored]
    private CalendarRewardView _rewardViewTemplate = null!;

    /// <summary>Effect behind the current day's reward.</summary>
    [Authored]
    private UiRect _currentDayFXRoot = null!;

    [Authored]
    private CustomMeshUIElement? _currentDayFX;

    [Authored]
    private UiRect _rewardsRoot = null!;

    [Authored]
    private UiRect _lastRewardRoot = null!;

    /// <summary>
    /// Sets both the current day's slot width in SetData and, through CurrentDayScale, the scale of
    /// its view, so the slot grows with the view.
    /// </summary>
    [Authored]
    private float _currentDayScale = 1.25f;

    [Authored]
    private int _maxDaysToShow = 7;

    [Authored]
    private float _rewardsMargin = 12;

    private readonly List<CalendarRewardView> _views = [];
    private Vector2 _initialRewardsRootPosition;

    /// <summary>Test mode: always shown, and <see cref="ClaimedRewards"/> isn't read from the account.</summary>
    private bool _test;
    /// <summary>
    /// Counted from 1 and kept between calls, so a later TestShow resumes at the day already
    /// reached.
    /// </summary>
    private int _testDay = 1;

    /// <summary>Raised when the player has closed the dialog with the claimed reward.</summary>
    public event Action? OnRewardClaimed;

    public int ClaimedRewards { get; private set; }
    public float CurrentDayScale => _currentDayScale;
    internal IReadOnlyList<CalendarRewardView> Views => _views;

    /// <summary>
    /// Takes a zero-based index, while GetRewardViewData takes a day counted from 1: day 3 is index
    /// 2. The claimed count is therefore also the index of the next reward.
    /// </summary>
    protected abstract Reward GetReward(int index);
    protected abstract CalendarRewardView.ViewData GetRewardViewData(int day);
    protected abstract bool CalendarReady { get; }
    protected abstract int GetRewardsCount();
    protected abstract int GetClaimedRewardsCount();
    protected abstract Color GetFXColor();
    protected abstract void OnActionButtonClick();

    protected void RaiseRewardClaimed() => OnRewardClaimed?.Invoke();

    protected override void OnWake()
    {
        base.OnWake();
        _actionButton.Clicked.Add(OnActionButtonClick);
        // SetData overwrites this position when the last day is in the row, so the authored one is
        // kept to be put back.
        _initialRewardsRootPosition = _rewardsRoot.AnchoredPosition;
    }

    /// <summary>
    /// A null connection fails the pattern and gives false. So does a calendar that is already
    /// visible, which keeps Show from rebuilding it.
    /// </summary>
    public bool CanShow =>
        !IsVisible
        && !LaunchParams.Offline
        && ServerConnection.Instance is { IsAuthed: true, IsBusy: false }
        && !UIManager.Instance.IsBusy
        && CalendarReady;

    public override void Show(bool immediately)
    {
        if (!CanShow && !_test)
            return;
        ResetAll();
        _backgroundGroup.SetActive(true, immediately, false);
        base.Show(immediately);
    }

    /// <summary>
    /// Shows the calendar from its first day, independent of the account. The claim button only advances to the
    /// next day.
    /// </summary>
    public void TestShow()
    {
        // Needed only during Show: it bypasses CanShow, even with the window already open, and
        // keeps SetData from replacing the count with the account's.
        _test = true;
        ClaimedRewards = _testDay - 1;
        _actionButton.Clicked.Clear();
        _actionButton.Clicked.Add(ShowNextTestDay);
        Show(false);
        _test = false;
    }

    private void ShowNextTestDay()
    {
        if (_testDay >= GetRewardsCount())
            return;
        _testDay++;
        TestShow();
    }

    public override void Hide(bool immediately)
    {
        if (!IsVisible)
            return;
        _backgroundGroup.SetActive(false, immediately, false);
        base.Hide(immediately);
    }

    /// <summary>Click handler of the close button.</summary>
    [CalledByContent]
    public void Close() => Hide(false);

    protected override void OnHideRoutineFinish()
    {
        base.OnHideRoutineFinish();
        ClearRewards();
    }

    public void ResetAll()
    {
        ClearRewards();
        SetData();
        UpdateActionButton();
    }

    private void ClearRewards()
    {
        // ResetView comes first so that a view can release what it holds, such as the thumbnail of
        // a DailyRewardView.
        foreach (CalendarRewardView view in _views)
        {
            view.ResetView();
            view.Object.DestroyNow();
        }
        _views.Clear();
    }

    /// <summary>The current day is centred until the end of the calendar becomes visible.</summary>
    /// <returns>The first visible day, counted from 1.</returns>
    internal static int FindStart(int claimed, int days, int shown)
    {
        // With 7 shown, the middle is the 4th slot. Of 30 days with 5 claimed, the start is min(3,
        // 24) = 3, so day 6 is centred in 3 to 9; with 28 claimed it is min(26, 24) = 24, and the
        // row stops at day 30. The outer Max keeps the start at 1 when there are fewer days than
        // slots.
        int middle = (shown + 1) / 2;
        return claimed + 1 <= middle ? 1 : Math.Max(1, Math.Min(claimed + 2 - middle, days + 1 - shown));
    }

    private void SetData()
    {
        if (!_test)
            ClaimedRewards = GetClaimedRewardsCount();
        int days = GetRewardsCount();
        int start = FindStart(ClaimedRewards, days, _maxDaysToShow);
        int count = Math.Min(_maxDaysToShow, days + 1 - start);
        bool containsLast = start + count > days;
        _rewardsRoot.AnchoredPosition = containsLast ? Vector2.Zero : _initialRewardsRootPosition;
        // A last day outside the row gets its own view under a separate root, and that view comes
        // first in Views.
        if (!containsLast)
            Add(_lastRewardRoot, 0, GetRewardViewData(days));
        float step = _rewardViewTemplate.Object.Get<UiRect>()!.Width + _rewardsMargin;
        // Left edge of a centred row in which one day is enlarged. With a step of 100, 7 days and
        // a scale of 1.25, the row is 725 wide and starts at -362.5; each day then advances x by
        // half its slot before and after it is placed.
        float x = -0.5f * step * (count - 1 + _currentDayScale);
        CalendarRewardView? today = null;
        List<CalendarRewardView> raised = [];
        for (int day = start; day < start + count; day++)
        {
            CalendarRewardView.ViewData data = GetRewardViewData(day);
            float half = step * (data.isToday ? _currentDayScale : 1) / 2;
            x += half;
            CalendarRewardView view = Add(_rewardsRoot, x, data);
            if (data.firstPlan)
                raised.Add(view);
            if (data.isToday)
            {
                today = view;
                _currentDayFXRoot.AnchoredPosition = _currentDayFXRoot.AnchoredPosition with { X = x };
            }
            x += half;
        }
        // Each call moves its item to the end of its siblings, so the order counts: the current
        // day goes last to end up above the other raised rewards.
        foreach (CalendarRewardView view in raised)
            Raise(view.Object);
        Raise(_currentDayFXRoot.Object);
        if (today != null)
            Raise(today.Object);
        Color color = GetFXColor();
        _actionButtonBorder.Color = color;
        if (_actionButtonFX.Exists())
            _actionButtonFX.MatColorValue1 = color;
        if (_currentDayFX.Exists())
            _currentDayFX.MatColorValue1 = color;
    }

    private CalendarRewardView Add(UiRect root, float x, CalendarRewardView.ViewData data)
    {
        CalendarRewardView view = _rewardViewTemplate.Clone(root.Object);
        view.Object.IsActive = true;
        view.Object.Get<UiRect>()!.AnchoredPosition = new(x, 0);
        view.Data = data;
        _views.Add(view);
        return view;
    }

    private static void Raise(SceneObject item) => item.Index = item.Parent!.Children.Count - 1;

    private void UpdateActionButton()
    {
        Reward next = GetReward(ClaimedRewards);
        // Heroes, skins and avatars leave the amount empty; otherwise event currency is shown if
        // there is at least 1, and hard currency if not.
        string amount =
            next.heroes is { Length: > 0 } || next.weaponSkin.value != 0 || next.avatar.value != 0 ? ""
            : next.eventCurrency < 1 ? UIConfig.FormatHardCurrency(next.hardCurrency)
            : UIConfig.FormatEventCurrency(next.eventCurrency);
        _actionButtonLabel.Value = TextsManager.GetTextFormat(
            "periodic_reward_dialogmessage_button",
            amount,
            UIConfig.Instance.WhiteColorHex
        );
    }
}

/*
 * Shows the reward of the player's division beside that of the next one, with and without the
 * premium bonus. Init must run once before Show, because it records the authored positions that
 * SetData returns to and subscribes to account changes. Show stores the claim action, fills the
 * dialog and grows it, and OnClaim runs that action at most once. While subscribed, SetData runs
 * again on each account change, so rating and premium status stay current.
 */
namespace Game.UI;

/// <summary>Dialog to claim free coins. Shows the amounts for the player's division and for the next one.</summary>
public sealed class PeriodicRewardMessage : GrowingPopup
{
    [Authored]
    private FadeGroup _fadeGroup = null!;

    [Authored]
    private RatingImageView _currentRankImageView = null!;

    [Authored]
    private RatingImageView _nextRankImageView = null!;

    [Authored]
    private Text _currentRankRewardLabel = null!;

    [Authored]
    private Text _nextRankRewardLabel = null!;

    [Authored]
    private UiRect _currentRankGroupRect = null!;

    [Authored]
    private SceneObject _nextRankGroup = null!;

    [Authored]
    private UiRect _leftButton = null!;

    /// <summary>Borders and captions that are tinted.</summary>
    [Authored]
    private Graphic[] _colored = [];

    /// <summary>
    /// SetData moves both elements, so their authored positions are kept here to be restored.
    /// </summary>
    private Vector2 _currentRankInitialPosition,
        _leftButtonInitialPosition;
    private Action? _claim;

    protected override bool BlocksAtOnce => true;

    /// <summary>
    /// A second call would record positions that SetData may have changed, and would subscribe
    /// twice, while OnDestroyed unsubscribes once.
    /// </summary>
    public void Init()
    {
        _currentRankInitialPosition = _currentRankGroupRect.AnchoredPosition;
        _leftButtonInitialPosition = _leftButton.AnchoredPosition;
        Account.OnChanged += SetData;
    }

    /// <summary>
    /// Account.OnChanged is static and would otherwise keep calling a destroyed dialog.
    /// </summary>
    protected override void OnDestroyed() => Account.OnChanged -= SetData;

    [CalledByContent]
    private void OnClaim()
    {
        if (IsBusy)
            return;
        // Cleared before the call, so a second click finds null and can't claim again until Show
        // sets a new action.
        Action? claim = _claim;
        _claim = null;
        claim?.Invoke();
    }

    public void Show(Action claim)
    {
        _claim = claim;
        SetData();
        Grow();
    }

    public void Hide()
    {
        _onShowAudioPlayer.OrNull()?.Play();
        Shrink();
    }

    protected override void Fade(bool isShown, bool immediately) => _fadeGroup.SetActive(isShown);

    public void SetData()
    {
        Account account = Account.Instance;
        PlayerProgressionConfig.DivisionIconSet[] divisions = PlayerProgressionConfig.Instance.divisionSets;
        // The level is capped at the last division: with 10 divisions, level 12 gives index 9.
        int own = Math.Min(
            PlayerProgressionConfig.Instance.GetRatingLevel(account.Rating),
            divisions.Length - 1
        );
        // The last division has no next one, so that group is hidden and the player's own group
        // moves to its anchor point.
        bool isLast = own == divisions.Length - 1;
        _currentRankGroupRect.AnchoredPosition = isLast ? default : _currentRankInitialPosition;
        _nextRankGroup.IsActive = !isLast;
        Fill(_currentRankImageView, _currentRankRewardLabel, own);
        if (!isLast)
            Fill(_nextRankImageView, _nextRankRewardLabel, own + 1);

        UIConfig config = UIConfig.Instance;
        // With premium the button moves to half the root's width and keeps its height; without it,
        // it returns to its authored place.
        _leftButton.AnchoredPosition = account.HasPremium
            ? new(_scalableRoot.Width / 2, _leftButtonInitialPosition.Y)
            : _leftButtonInitialPosition;
        foreach (Graphic graphic in _colored)
            graphic.Color = account.HasPremium ? config.clubPassColor : config.whiteColor;

        // Writes both amounts into one text: a reward of 100 with a bonus of 50 gives 100 and 150.
        void Fill(RatingImageView icon, Text reward, int index)
        {
            if (divisions.ElementAtOrDefault(index) is not { } division)
                return;
            icon.SetData(division.lowerRatingLevel);
            reward.Value = TextsManager.GetTextFormat(
                "periodic_reward_message",
                UIConfig.FormatSoftCurrency(division.periodicReward),
                UIConfig.FormatSoftCurrency(
                    division.periodicReward + PlayerProgressionConfig.Instance.PremiumPassBonusReward
                ),
                UIConfig.Instance.ClubPassColorHex
            );
        }
    }
}

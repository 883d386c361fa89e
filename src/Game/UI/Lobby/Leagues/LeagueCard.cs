namespace Game.UI2;

/// <summary>A league: its stars, and what reaching them pays.</summary>
public sealed class LeagueCard : Component
{
    [Authored]
    private Text _leagueName = null!;

    [Authored]
    private Image? _leagueIcon;

    /// <summary>Each stands in its slot.</summary>
    [Authored]
    private Image[] _stars = [];

    [Authored]
    private Text _starCount = null!;

    [Authored]
    private Image _reward = null!;

    [Authored]
    private Text? _rewardName;

    [Authored]
    private Button _claimButton = null!;

    [Authored]
    private SceneObject _claimStatus = null!;

    /// <summary>The player is here.</summary>
    [Authored]
    private SceneObject _current = null!;

    [Authored]
    private Image[] _colors = [];

    private UiRect? _rect;

    public UiRect RectTransform => _rect ??= Object.Get<UiRect>()!;

    public void SetCurrent(bool isCurrent) => _current.IsActive = isCurrent;

    /// <param name="restrictClaiming">The player has to leave it upwards first.</param>
    public LeagueCard SetData(SubLeagueData part, bool restrictClaiming)
    {
        Account account = Account.Instance;
        _leagueName.Value = TextsManager.GetText(part.name) ?? "";
        LeagueLook.Show(_leagueIcon, part);
        foreach (Image image in _colors)
            image.Color = LeagueLook.ColorOf(part).WithAlpha(image.Color.A);
        int earned = LeagueConfig.Instance.GetSubLeagueStars(part.id);
        _starCount.Value = TextsManager.GetTextFormat("leagues_stars_reward", part.numStars);
        for (int i = 0; i < _stars.Length; i++)
        {
            _stars[i].Object.Parent!.IsActive = i < part.numStars;
            _stars[i].Object.IsActive = i < earned;
        }
        bool isClaimed = account.LeagueReachedRewardsClaimed.Contains(part.id),
            isReached = earned >= part.numStars || account.IsLeagueReachedRewardAvailable(part.id);
        _claimStatus.IsActive = isClaimed;
        UIConfig.Instance.ShowChest(_reward, part.leagueReachedReward);
        Part.Write(
            _rewardName,
            TextsManager.GetText(KitsConfig.Instance.GetKit(part.leagueReachedReward)?.name ?? "")
        );
        _claimButton.Clicked.Clear();
        _claimButton.IsInteractable = true;
        _claimButton.Object.IsActive = !isClaimed && isReached && !restrictClaiming;
        _claimButton.Clicked.Add(() => Claim(part));
        return this;
    }

    private void Claim(SubLeagueData part)
    {
        DialogMessageScreen.ShowPerformingOperationMessage();
        _claimButton.IsInteractable = false;
        Account account = Account.Instance;
        long soft = account.SoftCurrency,
            hard = account.HardCurrency;
        account.ClaimSubLeagueReachedReward(
            part.id,
            rewards =>
            {
                _claimButton.IsInteractable = true;
                DialogMessageScreen.HideDialogMessage(true);
                LootboxOpenScreen.ShowRewards(rewards, part.leagueReachedReward, soft: soft, hard: hard);
                DevToDevManager.Instance.AddRewardMetric("League", rewards, part.leagueReachedReward);
            },
            result =>
            {
                _claimButton.IsInteractable = true;
                DialogMessageScreen.ShowOkPrompt("dialog_message_warning", result?.ToString() ?? "");
            }
        );
    }
}

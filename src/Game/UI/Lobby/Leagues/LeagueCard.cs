namespace Game.UI2;

/// <summary>A league with its stars and its reward.</summary>
public sealed class LeagueCard : Component
{
    [Authored]
    private Text _leagueName = null!;

    [Authored]
    private Image? _leagueIcon;

    /// <summary>Each star is a child of its slot.</summary>
    [Authored]
    private Image[] _stars = [];

    [Authored]
    private Text _starCount = null!;

    /// <summary>Points at the last star that the player has earned.</summary>
    [Authored]
    private SceneObject? _starsPointer;

    /// <summary>Contains the reward preview until the reward is claimed.</summary>
    [Authored]
    private SceneObject _rewardsRoot = null!;

    /// <summary>Icons of the rewards, each with a text for the amount.</summary>
    [Authored]
    private Image[] _rewards = [];

    [Authored]
    private Text? _rewardName;

    /// <summary>Height of the card while the reward can be claimed, and otherwise.</summary>
    [Authored]
    private float[] _heights = [730, 650];

    /// <summary>Scale of the preview while the reward can be claimed.</summary>
    [Authored]
    private Vector3 _rewardsRootScale = Vector3.One;

    [Authored]
    private Button _claimButton = null!;

    [Authored]
    private SceneObject _claimStatus = null!;

    /// <summary>Marks the player's current league.</summary>
    [Authored]
    private SceneObject _current = null!;

    [Authored]
    private Image[] _colors = [];

    private UiRect? _rect;

    public UiRect RectTransform => _rect ??= Object.Get<UiRect>()!;

    public void SetCurrent(bool isCurrent) => _current.IsActive = isCurrent;

    /// <param name="restrictClaiming">The reward can only be claimed after the player has advanced to the next league.</param>
    public LeagueCard SetData(SubLeagueData part, bool restrictClaiming)
    {
        Account account = Account.Instance;
        _leagueName.Value = TextsManager.GetText(part.name);
        LeagueLook.Show(_leagueIcon, part);
        foreach (Image image in _colors)
            image.Color = LeagueLook.ColorOf(part).WithAlpha(image.Color.A);
        int earned = LeagueConfig.Instance.GetSubLeagueStars(part.id);
        _starCount.Value = TextsManager.GetTextFormat("leagues_stars_reward", part.numStars);
        UiElements.Show(_starsPointer, earned > 0);
        for (int i = 0; i < _stars.Length; i++)
        {
            SceneObject slot = _stars[i].Object.Parent!;
            slot.IsActive = i < part.numStars;
            _stars[i].Object.IsActive = i < earned;
            if (i < earned && slot.IsActive && _starsPointer.Exists())
                _starsPointer.SetParent(slot, false);
        }
        bool isClaimed = account.LeagueReachedRewardsClaimed.Contains(part.id),
            isReached = earned >= part.numStars || account.IsLeagueReachedRewardAvailable(part.id),
            isClaimable = !isClaimed && isReached && !restrictClaiming;
        _claimStatus.IsActive = isClaimed;
        _rewardsRoot.IsActive = !isClaimed;
        _rewardsRoot.LocalScale = isClaimable ? _rewardsRootScale : Vector3.One;
        RectTransform.Height = _heights[isClaimable ? 0 : 1];
        for (int i = 0; i < _rewards.Length; i++)
            ShowPreview(_rewards[i], part.itemsPreview.ElementAtOrDefault(i));
        UiElements.Write(
            _rewardName,
            TextsManager.GetText(KitsConfig.Instance.GetKit(part.leagueReachedReward)?.name ?? "")
        );
        _claimButton.Clicked.Clear();
        _claimButton.IsInteractable = true;
        _claimButton.Object.IsActive = isClaimable;
        _claimButton.Clicked.Add(() => Claim(part));
        return this;
    }

    private static void ShowPreview(Image picture, SubLeagueData.ItemPreview? item)
    {
        picture.Object.IsActive = item != null;
        if (item == null)
            return;
        picture.Sprite = item.Image;
        picture.Color = item.UseRarity ? UIConfig.Instance.GetRarityColorSet(item.Rarity).color : Color.White;
        UiElements.Write(picture.Object.GetBelow<Text>(true), item.Amount >= 1 ? item.Amount.ToString() : "");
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

namespace Game.UI2;

/// <summary>What one day of the week brings.</summary>
public sealed class DailyRewardCard : Component
{
    [Authored]
    private Text _cardDay = null!;

    [Authored]
    private Image _cardContent = null!;

    [Authored]
    private Text _itemName = null!;

    [Authored]
    private Image[] _itemRarity = [];

    [Authored]
    private Text _itemAmount = null!;

    /// <summary>Over days that are gone.</summary>
    [Authored]
    private SceneObject _disable = null!;

    [Authored]
    private SceneObject _claimed = null!;

    [Authored]
    private Button _claimButton = null!;

    /// <summary>It is today.</summary>
    [Authored]
    private SceneObject _today = null!;

    private KitData.ChestVisualType _chestVisualType;
    private Action<bool>? _callback;
    private int _day;

    protected override void OnWake() => _claimButton.Clicked.Add(ClaimReward);

    public void SetData(DailyBonusItemListData data, int day, Action<bool> claimed)
    {
        (_callback, _chestVisualType, _day) = (claimed, data.chestVisualType, day);
        _cardDay.Value = TextsManager.GetTextFormat("daily_reward_message_day", day);
        _cardContent.Sprite = UIConfig.Instance.GetChestPicture(data.chestVisualType) ?? data.dailyBonusImage;
        ShopUiConfig looks = ShopUiConfig.Instance;
        _cardContent.Color =
            _cardContent.Sprite == looks.SoftCurrencyIcon ? UiKit.Coin
            : _cardContent.Sprite == looks.HardCurrencyIcon ? UiKit.Gem
            : Color.White;
        _itemName.Value = TextsManager.GetText(data.dailyBonusTextId) ?? "";
        Color color = UIConfig.Instance.GetRarityColorSet(data.rarity).color;
        foreach (Image image in _itemRarity)
            image.Color = color.WithAlpha(image.Color.A);
        _itemAmount.Value = "X" + data.amount;
        // Used again and again: each state sets all marks.
        int today = Account.Instance.GetDailyMarathonDay();
        _claimButton.Object.IsActive = _today.IsActive = day == today;
        _claimed.IsActive = _disable.IsActive = day < today;
    }

    public void ClaimReward()
    {
        UIManager.Instance.ShowPerformingOperationMessage();
        Account.Instance.ClaimDailyMarathonReward(
            rewards =>
            {
                UIManager.Instance.HideDialogMessage();
                LootboxOpenScreen.ShowRewards(
                    rewards,
                    _chestVisualType,
                    _chestVisualType != KitData.ChestVisualType.None
                );
                ScreenReports.MarathonClaimed(_day, rewards);
                _callback?.Invoke(true);
            },
            () =>
            {
                UIManager.Instance.HideDialogMessage();
                UIManager.Instance.ShowDisconnectMessage();
                _callback?.Invoke(false);
            }
        );
    }
}

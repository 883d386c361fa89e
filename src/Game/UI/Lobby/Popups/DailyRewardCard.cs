namespace Game.UI2;

/// <summary>The reward for a day of the week.</summary>
public sealed class DailyRewardCard : Component
{
    [Authored]
    private Text _cardDay = null!;

    [Authored]
    private Image _cardContent = null!;

    /// <summary>Name of the rarity.</summary>
    [Authored]
    private Text? _cardName;

    [Authored]
    private Text _itemName = null!;

    [Authored]
    private Image[] _itemRarity = [];

    [Authored]
    private Text _itemAmount = null!;

    /// <summary>Covers past days.</summary>
    [Authored]
    private SceneObject _disable = null!;

    [Authored]
    private SceneObject _claimed = null!;

    [Authored]
    private Button? _claimButton;

    private SceneObject? _dailyRewardScreen;
    private KitData.ChestVisualType _chestVisualType;
    private Action<bool>? _callback;
    private int _day;

    protected override void OnWake() => _claimButton.OrNull()?.Clicked.Add(ClaimReward);

    /// <param name="popup">Hidden when the server has responded to the claim.</param>
    public void SetData(DailyBonusItemListData data, SceneObject popup, int day, Action<bool> claimed)
    {
        (_dailyRewardScreen, _callback, _chestVisualType, _day) = (popup, claimed, data.chestVisualType, day);
        _cardDay.Value = TextsManager.GetTextFormat("daily_reward_message_day", day);
        _cardContent.Sprite = UIConfig.Instance.GetChestPicture(data.chestVisualType) ?? data.dailyBonusImage;
        _itemName.Value = TextsManager.GetText(data.dailyBonusTextId);
        Color color = UIConfig.Instance.GetRarityColorSet(data.rarity).color;
        foreach (Image image in _itemRarity)
            image.Color = color.WithAlpha(image.Color.A);
        if (_cardName.Exists())
            (_cardName.Value, _cardName.Color) = (
                LocalizedEnumsConfig.Instance.GetLocalizedItemRarity(data.rarity).ToUpperInvariant(),
                color
            );
        _itemAmount.Value = "X" + data.amount;
        // Cards are reused, so every state sets all marks.
        int today = Account.Instance.GetDailyMarathonDay();
        UiElements.Show(_claimButton.OrNull()?.Object, day == today);
        _claimed.IsActive = _disable.IsActive = day < today;
    }

    public void ClaimReward()
    {
        UIManager.Instance.ShowPerformingOperationMessage();
        Account.Instance.ClaimDailyMarathonReward(
            rewards =>
            {
                UiElements.Show(_dailyRewardScreen, false);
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
                UiElements.Show(_dailyRewardScreen, false);
                UIManager.Instance.HideDialogMessage();
                UIManager.Instance.ShowDisconnectMessage();
                _callback?.Invoke(false);
            }
        );
    }
}

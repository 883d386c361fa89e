namespace Game.UI2;

/// <summary>The season reward of a league. A click shows its contents.</summary>
public sealed class LeagueScreenReward : Component
{
    [Authored]
    private Text _counter = null!;

    [Authored]
    private Image _league = null!;

    [Authored]
    private Image _reward = null!;

    [Authored]
    private Image _vipReward = null!;

    /// <summary>Shown without premium.</summary>
    [Authored]
    private SceneObject _lockImage = null!;

    /// <summary>Darkens the leagues below the player's: only the league at the end of the season counts.</summary>
    [Authored]
    private SceneObject? _claimShadow;

    [Authored]
    private SceneObject _current = null!;

    [Authored]
    private Button _middleButton = null!;

    [Authored]
    private Button _bottomButton = null!;

    private KitId _seasonReward;
    private KitId _premiumReward;

    protected override void OnWake()
    {
        _middleButton.Clicked.Add(OnClickButton);
        _bottomButton.Clicked.Add(() => LeaguesScreen.ShowInside(GetShopItems(_premiumReward)));
    }

    public void SetData(SubLeagueData part, bool isCurrent, bool isPassed)
    {
        LeagueLook.Show(_league, part);
        _counter.Value = TextsManager.GetText(part.name);
        UIConfig.Instance.ShowChest(_reward, part.endSeasonReward);
        _premiumReward = part.premiumEndSeasonRewards.ElementAtOrDefault(0);
        UIConfig.Instance.ShowChest(_vipReward, _premiumReward);
        _lockImage.IsActive = !Account.Instance.HasPremium;
        _current.IsActive = isCurrent;
        UiElements.Show(_claimShadow, isPassed);
        _seasonReward = part.endSeasonReward;
    }

    public void OnClickButton() => LeaguesScreen.ShowInside(GetShopItems(_seasonReward));

    public static ShopItem GetShopItems(KitId id)
    {
        KitData? kit = KitsConfig.Instance.GetKit(id);
        return new()
        {
            currentKit = kit,
            itemsList = kit == null ? null : KitsConfig.Instance.GetKitItemsListData(kit.itemsListId),
            canTakeReward = Clock.Utc.UtcDateTime > Account.Instance.NextDailyRewardTime,
            itemType = EShopItemType.DailyBonus,
            itemData = new() { id = id, uiItemPreviewList = kit?.uiItemPreviewList ?? [] },
        };
    }
}

using Game.Meta;

namespace Game.UI;

/// <summary>The legacy match result: best players, their equipment, rewards and the score table.</summary>
public sealed class GameResultScreen : AbstractScreen
{
    public const int EquipmentTab = 3;

    [Authored]
    private Image _background = null!;

    [Authored]
    private GameResultLeadersTab _leadersTab = null!;

    [Authored]
    private GameResultTableTab _tableTab = null!;

    [Authored]
    private GameResultRewardsTab _rewardsTab = null!;

    /// <summary>Seconds before the request for a store rating or an offer appears.</summary>
    [Authored]
    private float _popupDelay = 3;

    [Authored]
    private QuestBar _questBarTemplate = null!;

    [Authored]
    private UiRect _questBarRoot = null!;

    private QuestBar? _questBarInstance;
    private MatchDoneEvent? _data;
    private bool _fromFakeScreen;
    private float _popupDelayTimer;

    /// <summary>If null, the current result is kept.</summary>
    public void Init(MatchDoneEvent? data, bool fromFakeScreen)
    {
        if (data == null)
            return;
        _data = data;
        _fromFakeScreen = fromFakeScreen;
        ResultBackground.Show(_background, data.levelId);
        _leadersTab.SetData(data);
        _tableTab.SetData(data);
        _rewardsTab.SetData(data);
        _popupDelayTimer = 0;
    }

    public override void MandatoryInit()
    {
        base.MandatoryInit();
        _questBarInstance = _questBarTemplate.Clone(_questBarRoot.Object);
        _questBarInstance.Object.IsActive = true;
        _questBarInstance.Init(true);
    }

    public override void Enable(int tabIndex, int dataId)
    {
        base.Enable(tabIndex, dataId);
        _popupDelayTimer = 0;
        if (tabIndex == EquipmentTab)
        {
            _questBarInstance?.Disable();
            return;
        }
        _questBarInstance?.OnAccountChange(false);
        _questBarInstance?.Enable();
    }

    public override void Disable()
    {
        base.Disable();
        _questBarInstance?.Disable();
    }

    public override void OnDataChanged()
    {
        base.OnDataChanged();
        _questBarInstance?.OnAccountChange(Canvas is { IsEnabled: true });
    }

    public override void UpdateScreen()
    {
        base.UpdateScreen();
        UIManager.Instance.TryShowCalendarMessages();
        if (_popupDelayTimer >= _popupDelay)
            return;
        _popupDelayTimer += Clock.Delta;
        if (_popupDelayTimer >= _popupDelay && _fromFakeScreen && _data != null)
            ShowPopup(_data);
    }

    /// <summary>Asks satisfied players for a store rating and shows an offer to others.</summary>
    private static void ShowPopup(MatchDoneEvent data)
    {
        if (IsHappy(data, Account.Instance.WinStreak) && StoreReviewManager.CanRequestRating)
            StoreReviewManager.RequestRating();
        else
            OffersConfig.Instance.TryShowOffer(
                new() { type = OffersConfig.Offer.Context.Type.GameResult, matchDoneEvent = data }
            );
    }

    internal static bool IsHappy(MatchDoneEvent data, int winStreak) =>
        data.team == data.winners
            && data.rouletteResults is [_, { state: MatchDoneEvent.RouletteResultState.Success }, ..]
        || winStreak >= GameResultConfig.Instance.winstreakToRateApp;
}

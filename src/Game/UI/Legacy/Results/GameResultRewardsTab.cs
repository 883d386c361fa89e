using Game.Meta;

namespace Game.UI;

/// <summary>Shows the final rewards without animation.</summary>
public sealed class GameResultRewardsTab : GameResultTab
{
    [Authored]
    private GameResultRewardsView _rewardsViewTemplate = null!;

    [Authored]
    private UiRect _rewardsViewRoot = null!;

    private GameResultRewardsView _rewardsView = null!;

    public override void MandatoryInit()
    {
        base.MandatoryInit();
        _rewardsView = GameResultRewardsView.Create(_rewardsViewTemplate, _rewardsViewRoot);
    }

    public override void Enable(int dataId)
    {
        base.Enable(dataId);
        _rewardsView.Enable();
    }

    public override void Disable(bool immediately, Action? callback)
    {
        base.Disable(immediately, callback);
        _rewardsView.Disable();
    }

    public override void UpdateTab() => _rewardsView.OrNull()?.UpdateView();

    public override void SetData(MatchDoneEvent data)
    {
        _rewardsView.SetData(data);
        _rewardsView.OnSkipAnimationButtonClick(false, false, true);
    }
}

namespace Game.UI;

/// <summary>The roulette on a separate screen.</summary>
public sealed class RouletteScreen : RouletteHostScreen
{
    public void Init(Meta.MatchDoneEvent data, GameResultRewardsView? rewardsView)
    {
        SetMatch(data, rewardsView);
        Run(ShowRoulette());
    }
}

namespace Game.UI2;

/// <summary>A row of the reward breakdown.</summary>
public sealed class PostmatchRewardInfo : Component
{
    [Authored]
    private Text _reward = null!;

    [Authored]
    private Text _exp = null!;

    public void SetData(string reward, int xp) => (_reward.Value, _exp.Value) = (reward, xp.ToString());
}

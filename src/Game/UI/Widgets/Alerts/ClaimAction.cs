using Game.UI2;

namespace Game;

/// <summary>A reward of the road waits.</summary>
public sealed class ClaimAction : AlertAction
{
    private static bool _canShow = true;

    static ClaimAction() => App.Resetting += () => _canShow = true;

    /// <summary>Not again until the next match.</summary>
    public static void CanShow(bool show) => _canShow = show;

    public override void UpdateNotification()
    {
        PlayerProgressionConfig rules = PlayerProgressionConfig.Instance;
        int level = rules.GetLevel(Account.Instance.Experience);
        Toggle(
            _canShow
                && rules.LevelupReward.rewardRanges.Any(range =>
                    level >= range.minLevel
                    && !Account.Instance.ClaimedLevelupRewards.Contains((ushort)range.minLevel)
                )
        );
    }
}

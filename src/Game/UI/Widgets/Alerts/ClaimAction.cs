using Game.UI2;

namespace Game;

/// <summary>Shows that a reward of the level road can be claimed.</summary>
public sealed class ClaimAction : AlertAction
{
    private static bool _canShow = true;

    static ClaimAction() => App.Resetting += () => _canShow = true;

    /// <summary>With false, hides the badge until the next match.</summary>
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

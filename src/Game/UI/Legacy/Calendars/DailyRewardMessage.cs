/*
 * Fills the calendar with the daily bonuses of the shop configuration and the account's claimed
 * count. A claim goes through Account, and the calendar closes whether it succeeds or fails.
 */
using Reward = Game.PlayerProgressionConfig.Reward;

namespace Game.UI;

/// <summary>Calendar of daily login rewards.</summary>
public sealed class DailyRewardMessage : CalendarMessage
{
    protected override bool CalendarReady => Account.Instance.NextDailyRewardTime < Clock.Utc.UtcDateTime;

    protected override int GetRewardsCount() => ShopConfig.Instance.dailyBonus.dailyBonusRewards.Length;

    protected override int GetClaimedRewardsCount() => Account.Instance.ClaimedDailyRewards;

    protected override Color GetFXColor() => UIConfig.Instance.goldFXColor;

    /// <summary>
    /// Adds up the minimum values of the hard currency items; items of other types are left out, so
    /// a day without hard currency gives 0.
    /// </summary>
    protected override Reward GetReward(int index) =>
        new()
        {
            hardCurrency = ShopConfig
                .Instance.GetDailyReward(index)
                .Where(item => item.type == KitRewardType.HardCurrency)
                .Sum(item => item.minValue),
        };

    /// <summary>
    /// With 3 rewards claimed, days 1 to 3 are claimed and day 4 is today. No hero is set, so the
    /// view takes its plain gem layout.
    /// </summary>
    protected override CalendarRewardView.ViewData GetRewardViewData(int day) =>
        new DailyRewardView.RewardData
        {
            claimed = ClaimedRewards >= day,
            isToday = day == ClaimedRewards + 1,
            dayNumber = day,
            scale = CurrentDayScale,
            fxColor = GetFXColor(),
            hardCurrency = GetReward(day - 1).hardCurrency,
        };

    protected override void OnActionButtonClick()
    {
        // Stays up during the request, so both callbacks have to hide or replace it.
        UIManager.Instance.ShowPerformingOperationMessage();
        Account.Instance.ClaimDailyReward(
            rewards =>
            {
                UIManager.Instance.HideDialogMessage();
                AnalyticsManager.Instance.ClaimDailyReward(rewards);
                Hide(false);
            },
            () =>
            {
                UIManager.Instance.ShowDisconnectMessage();
                Hide(false);
            }
        );
    }
}

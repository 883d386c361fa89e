/*
 * Fills the calendar with the current event's rewards and shows the time left until the event
 * expires. OnFrame refreshes that timer while the window is visible. A successful claim opens the
 * kit opening screen and hides the calendar; OnRewardClaimed is raised only once that screen calls
 * back, and a failed claim doesn't raise it.
 */
using Reward = Game.PlayerProgressionConfig.Reward;

namespace Game.UI;

/// <summary>Calendar of an event's rewards, available while the event lasts.</summary>
public sealed class EventRewardMessage : CalendarMessage
{
    [Authored]
    private Text _title = null!;

    [Authored]
    private Text _timer = null!;

    /// <summary>
    /// Time of the last timer refresh, used to limit the text to about one update a second.
    /// </summary>
    private DateTimeOffset _lastUpdateTime;

    private static EventConfig Event => EventConfig.Instance;

    /// <summary>
    /// Once all rewards are claimed the calendar is no longer ready, even if the event is still
    /// running.
    /// </summary>
    protected override bool CalendarReady =>
        !Event.IsEventEnded
        && GetClaimedRewardsCount() < GetRewardsCount()
        && Account.Instance.NextEventRewardTime < Clock.Utc.UtcDateTime;

    protected override int GetRewardsCount() => Event.EventRewardsCount;

    protected override int GetClaimedRewardsCount() => Account.Instance.ClaimedEventRewards;

    protected override Color GetFXColor() => UIConfig.Instance.eventFXColor;

    protected override Reward GetReward(int index) => Event.GetEventReward(index);

    protected override CalendarRewardView.ViewData GetRewardViewData(int day)
    {
        // Days count from 1 and rewards from 0. A reward with heroes is also marked firstPlan, so
        // that SetData raises it above its neighbours.
        Reward reward = GetReward(day - 1);
        return new EventRewardView.RewardData
        {
            claimed = ClaimedRewards >= day,
            isToday = day == ClaimedRewards + 1,
            dayNumber = day,
            scale = CurrentDayScale,
            fxColor = GetFXColor(),
            firstPlan = reward.heroes is { Length: > 0 },
            eventCurrency = reward.eventCurrency,
            weaponSkinId = reward.weaponSkin,
            avatarId = reward.avatar,
        };
    }

    protected override void OnWake()
    {
        base.OnWake();
        _lastUpdateTime = Clock.Utc;
    }

    public override void Show(bool immediately)
    {
        base.Show(immediately);
        // Written on every call, including one where the base method returned without opening the
        // window.
        _title.Value = TextsManager.GetTextFormat(
            "event_rewards_message_title",
            $"<color={UIConfig.Instance.GoldColorHex}>{TextsManager.GetText("teaser_caption_first_event")}</color>"
        );
    }

    protected override void OnFrame()
    {
        if (!IsVisible)
            return;
        // The timer stays hidden until the event's data, and with it the expiration date, has
        // arrived.
        _timer.IsEnabled = Event.IsDataInited;
        DateTimeOffset now = Clock.Utc;
        if (!Event.IsDataInited || now - _lastUpdateTime <= TimeSpan.FromSeconds(1))
            return;
        _lastUpdateTime = now;
        // Fractions of a second are cut off and a past date is held at zero: 90.9 seconds left
        // gives 90, and -5 gives 0.
        string left = TextsManager.GetTextFormat(
            "event_time_last",
            TimeFormatter.Format(Math.Max(0, (long)(Event.ExpirationDate - now).TotalSeconds))
        );
        _timer.Value = $"<color={UIConfig.Instance.WhiteColorHex}>{left}</color>";
    }

    protected override void OnActionButtonClick()
    {
        UIManager.Instance.ShowPerformingOperationMessage();
        Account.Instance.ClaimEventReward(
            rewards =>
            {
                UIManager.Instance.HideDialogMessage();
                // The previous screen is restored before the event is raised, so subscribers run
                // after the kit opening screen has been left.
                UIManager.Instance.ActivateKitOpeningScreen(
                    KitsConfig.Instance.GetKit(Event.EventReward.visualKitId),
                    rewards,
                    () =>
                    {
                        UIManager.Instance.ActivatePreviousScreen();
                        RaiseRewardClaimed();
                    }
                );
                AnalyticsManager.Instance.ClaimEventReward(rewards);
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

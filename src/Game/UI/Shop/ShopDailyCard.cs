/*
 * Shows whether the daily chest can be claimed or how long it takes until the next one, and claims
 * it on a click. It also saves a time in the preferences that controls when the shop may highlight
 * the chest.
 */
namespace Game.UI2;

/// <summary>The free daily chest.</summary>
public sealed class ShopDailyCard : ShopCard
{
    private const string TIMER_KEY = "FreeChestFadeFocusTimeOut";

    [Authored]
    private SceneObject? _glow;

    [Authored]
    private Text? _untilNext;

    public override ShopCard SetData(
        ShopItem item,
        Action<ShopItem, Action<ShopItem>?>? whatsInside,
        Action<ShopItem>? buy
    )
    {
        // Claiming replaces the caller's buy callback, also in the preview.
        base.SetData(item, whatsInside, ClaimDaily);
        // Sets the button and glow right away, not only on the next frame with the shop open.
        UpdateCard();
        return this;
    }

    protected override void UpdateCard()
    {
        base.UpdateCard();
        bool canTake = _shopItem!.canTakeReward;
        // Overrides the base, which for a kit looks only at the purchase overlay.
        _buy.IsInteractable = canTake;
        UiElements.Show(_glow, canTake);
        UiElements.Show(_untilNext, !canTake);
        if (!canTake)
            UiElements.Write(
                _untilNext,
                TimeTexts.Hours(
                    "shop_until_next",
                    Account.Instance.NextDailyRewardTime - Clock.Utc.UtcDateTime
                )
            );
    }

    private static void ClaimDaily(ShopItem item)
    {
        DialogMessageScreen.ShowPerformingOperationMessage();
        // A zero span saves the current time, so the claim sets no further delay for the
        // highlight.
        UpdateFadeFocusTimeOut(TimeSpan.Zero);
        Account.Instance.ClaimDailyReward(
            rewards =>
            {
                LootboxOpenScreen.ShowRewards(rewards, ShopConfig.Instance.dailyBonus.chestVisualType);
                ScreenReports.DailyChestClaimed(rewards);
            },
            () => DialogMessageScreen.HideDialogMessage()
        );
    }

    /// <summary>Sets for how long the shop doesn't highlight the chest.</summary>
    public static void UpdateFadeFocusTimeOut(TimeSpan span)
    {
        Prefs.Set(TIMER_KEY, (float)(Clock.Utc.UtcDateTime + span).Ticks);
        Prefs.Save();
    }

    /// <summary>
    /// With no saved time, the highlight is allowed.
    /// </summary>
    public static bool CanShowFadeFocus() =>
        !Prefs.Has(TIMER_KEY) || Clock.Utc.UtcDateTime.Ticks >= (long)Prefs.GetFloat(TIMER_KEY);
}

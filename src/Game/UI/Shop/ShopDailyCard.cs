namespace Game.UI2;

/// <summary>The free chest of the day.</summary>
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
        base.SetData(item, whatsInside, ClaimDaily);
        UpdateCard();
        return this;
    }

    protected override void UpdateCard()
    {
        base.UpdateCard();
        bool canTake = _shopItem!.canTakeReward;
        _buy.IsInteractable = canTake;
        Part.Show(_glow, canTake);
        Part.Show(_untilNext, !canTake);
        if (!canTake)
            Part.Write(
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

    /// <summary>Until then the shop doesn't point at the chest.</summary>
    public static void UpdateFadeFocusTimeOut(TimeSpan span)
    {
        Prefs.Set(TIMER_KEY, (float)(Clock.Utc.UtcDateTime + span).Ticks);
        Prefs.Save();
    }

    public static bool CanShowFadeFocus() =>
        !Prefs.Has(TIMER_KEY) || Clock.Utc.UtcDateTime.Ticks >= (long)Prefs.GetFloat(TIMER_KEY);
}

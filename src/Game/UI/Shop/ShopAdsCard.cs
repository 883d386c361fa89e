/*
 * Offers either a rewarded video or, once enough have been watched, the bonus. The time of the
 * next video is saved in the shop's slot data and copied to _cooldown, from which UpdateCard
 * decides each frame whether the button works. A click claims the bonus if there is one and
 * otherwise plays a video, whose rewards start the next cooldown.
 */
using Shop;

namespace Game.UI2;

/// <summary>A chest for watching a rewarded video, with a bonus after several videos.</summary>
public sealed class ShopAdsCard : ShopCard
{
    private const string CooldownKey = "cooldownTimestamp";
    private const int UsualBonus = 100;

    [Authored]
    private Text _bonusHint = null!;

    [Authored]
    private Image? _bonusHintIcon;

    /// <summary>Server time at which the next video is available.</summary>
    private int _cooldown = -1;

    public static int GetCooldown() => ShopManager.GetVideoAdSlotData().GetInt(CooldownKey);

    public override ShopCard SetData(
        ShopItem item,
        Action<ShopItem, Action<ShopItem>?>? whatsInside,
        Action<ShopItem>? buy
    )
    {
        _cooldown = GetCooldown();
        // The card handles its own click, so the buy callback of the caller isn't used.
        base.SetData(item, whatsInside, OnAdClick);
        ShopConfig shop = ShopConfig.Instance;
        KitData? bonus = KitsConfig.Instance.GetKit(shop.videoAdBonusRewardKit);
        // The usual bonus stands in only if the kit, its list or its first item is missing; a
        // minValue of 0 is kept.
        int amount = KitsConfig
            .Instance.GetKitItemsListData(bonus?.itemsListId ?? default)
            ?.items.FirstOrDefault()
            ?.minValue
            ?? UsualBonus;
        _bonusHint.Value = TextsManager.GetTextFormat(
            "videoad_bonus_hint",
            shop.videoAdBonusViewsCount,
            amount
        );
        UiElements.Show(_bonusHintIcon, bonus?.kitContentSprite);
        // Corrects the button that the base set from the item's old canTakeReward.
        UpdateCard();
        return this;
    }

    /// <summary>
    /// Doesn't call the base, because here the timer shows the cooldown and not the item's timeout.
    /// </summary>
    protected override void UpdateCard()
    {
        int left = _cooldown - ShopManager.UnixTimeNow();
        // A bonus can be claimed even during the cooldown; a video needs both an expired cooldown
        // and an available ad.
        _buy.IsInteractable = _shopItem!.canTakeReward =
            Account.Instance.CanClaimVideoAdBonus || left <= 0 && IronSourceManager.IsRewardedVideoAvailable;
        UiElements.Show(_timer, left > 0);
        if (left > 0)
            UiElements.Write(_timer, TimeTexts.Hours("shop_until_next", TimeSpan.FromSeconds(left)));
    }

    private void OnAdClick(ShopItem item)
    {
        KitId bonus = ShopConfig.Instance.videoAdBonusRewardKit;
        if (!Account.Instance.CanClaimVideoAdBonus)
        {
            VideoAdManager.Instance.ShowStoreRewardedVideo(
                rewards =>
                {
                    LootboxOpenScreen.ShowRewards(rewards, bonus);
                    StartCooldown();
                },
                checkMeta: true
            );
            return;
        }
        // Both callbacks hide this message, or it would stay over the shop.
        DialogMessageScreen.ShowPerformingOperationMessage();
        Account.Instance.ClaimShopScreenVideoAdRewardBonus(
            rewards =>
            {
                DialogMessageScreen.HideDialogMessage();
                LootboxOpenScreen.ShowRewards(rewards, bonus, showChest: false);
            },
            _ => DialogMessageScreen.HideDialogMessage()
        );
    }

    /// <summary>
    /// Changes the field as well as the saved value, so the card reacts on its next update without
    /// another SetData.
    /// </summary>
    public void StartCooldown()
    {
        _cooldown = ShopManager.UnixTimeNow() + ShopConfig.Instance.videoAdCooldownSeconds;
        SlotData slot = ShopManager.GetVideoAdSlotData();
        slot.SetInt(CooldownKey, _cooldown);
        slot.SaveChanges();
        ShopManager.Instance.SaveShopDataChanges(null, null);
    }
}

using System.Globalization;

namespace Game;

// Sale prices, and the sale timer, which is stored on this device.
public sealed partial class KitData
{
    private bool _isTimerCached;
    private int _cachedEndTime;

    private string TimerKey => string.Create(CultureInfo.InvariantCulture, $"Kit {id.value}");

    /// <summary>
    /// Seconds until the sale ends. Setting a new time has no effect while the timer runs; 0 stops it.
    /// </summary>
    public int Timer
    {
        get
        {
            if (!_isTimerCached)
            {
                if (!Prefs.Has(TimerKey))
                    return 0;
                _cachedEndTime = Prefs.GetInt(TimerKey);
                _isTimerCached = true;
            }
            int left = Math.Max(0, _cachedEndTime - UnixTime.UnixTimeNow());
            if (left == 0)
                StopTimer();
            return left;
        }
        set
        {
            if (value <= 0)
            {
                StopTimer();
                if (IsGroupKit)
                    foreach (KitId kit in groupKits)
                        KitsConfig.Instance.GetKit(kit)?.StopTimer();
                return;
            }
            if (Timer > 0)
                return;
            Prefs.Set(TimerKey, UnixTime.UnixTimeNow() + value);
            Prefs.Save();
            _isTimerCached = false;
            if (IsGroupKit)
                foreach (KitId kit in groupKits)
                    if (KitsConfig.Instance.GetKit(kit) is { } member)
                        member.Timer = value;
        }
    }

    private void StopTimer()
    {
        _isTimerCached = false;
        if (!Prefs.Has(TimerKey))
            return;
        Prefs.Delete(TimerKey);
        Prefs.Save();
    }

    public bool OnSale => sale || Timer > 0;
    public bool IsGroupKit => type is Type.Group or Type.GroupHeroShards;

    public int GetActualVirtualPrice() => OnSale && salePrice > 0 ? salePrice : basePrice;

    public string GetBasePriceString() => UIConfig.GetPriceString(type, basePrice);

    public string GetSalePriceString() => UIConfig.GetPriceString(type, salePrice);

    /// <summary>Discount in percent, rounded down.</summary>
    public int GetSalePercent()
    {
        if (type is Type.Real or Type.Subscription)
            return 0;
        if (type is not (Type.Soft or Type.Hard or Type.Event) || salePrice <= 0 || salePrice >= basePrice)
            return profitMult;
        int percent = (int)(100 - (float)salePrice / basePrice * 100);
        return roundParam == 0 ? 0 : percent / roundParam * roundParam;
    }

    /// <summary>True if a kit that is unlocked by watching advertisements needs a notification badge.</summary>
    public bool HasNewData()
    {
        if (type != Type.Ads)
        {
            Logger.LogError("DON'T USE HasNewData!");
            return false;
        }
        Account account = Account.Instance;
        return (Clock.Utc.UtcDateTime - account.LastClaimInstantAdsRewardDate).Days
                <= daysToHideAlertOnInstantAds
            && account.ShownInstantAdsCounter >= minShownInstantAdsForAlert;
    }

    /// <summary>The rarity that the chest model suggests, if any.</summary>
    public static ItemRarity? GetChestRarity(ChestVisualType chest) =>
        chest switch
        {
            ChestVisualType.lootbox_common or ChestVisualType.lootbox_pvp_common => ItemRarity.Common,
            ChestVisualType.lootbox_uncommon
            or ChestVisualType.lootbox_video_uncommon
            or ChestVisualType.lootbox_shop_uncommon
            or ChestVisualType.lootbox_pvp_uncommon => ItemRarity.Uncommon,
            ChestVisualType.lootbox_rare
            or ChestVisualType.lootbox_daily_rare
            or ChestVisualType.lootbox_shop_rare
            or ChestVisualType.lootbox_pvp_rare => ItemRarity.Rare,
            ChestVisualType.lootbox_epic
            or ChestVisualType.lootbox_shop_epic
            or ChestVisualType.lootbox_pvp_epic => ItemRarity.Epic,
            ChestVisualType.lootbox_legendary
            or ChestVisualType.lootbox_shop_legendary
            or ChestVisualType.lootbox_pvp_legendary => ItemRarity.Legendary,
            ChestVisualType.lootbox_pvp_artifact => ItemRarity.Artifact,
            _ => null,
        };

    public IEnumerable<string> Check()
    {
        if (
            type is Type.Soft or Type.Hard or Type.Event
            && salePrice >= basePrice
            && (salePrice, basePrice) != (0, 0)
        )
            yield return $"{id.GetName()}: the sale price {salePrice} is not below {basePrice}";
        if (GetChestRarity(chestVisual) is { } promised && promised != rarity)
            yield return $"{id.GetName()}: {chestVisual} looks {promised}, but it is {rarity}";
    }
}

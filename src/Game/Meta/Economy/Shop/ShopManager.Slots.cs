namespace Game;

// Shop slots store what they show. Their timers use the server's clock.
public sealed partial class ShopManager
{
    private const string TimeToReRoll = "TimeToReRoll";
    private const string ItemIndices = "ItemIndices";

    /// <summary>Slots that were changed since the last save.</summary>
    private readonly Dictionary<string, Shop.SlotData> _shopSlotsToSave = [];

    /// <summary>Last serialized data by slot, to detect changes.</summary>
    private readonly Dictionary<string, string> shopSlotDataToSave = [];

    public static int UnixTimeNow() => UnixTime.FromDateTime(Account.Instance.GetServerTimeUTC());

    public static Shop.SlotData GetSlotData(ShopConfig.ShopItemRotatedSlot slot) =>
        GetCustomSlotData(slot.GetSlotDataId());

    public static Shop.SlotData GetVideoAdSlotData() => GetCustomSlotData("video_ad");

    public static Shop.SlotData GetCustomSlotData(string slotKey) =>
        Instance._shopSlotsToSave.GetValueOrDefault(slotKey)
        ?? Account.Instance.GetShopSlotData(slotKey)
        ?? new Shop.SlotData(slotKey);

    public static void OnShopSlotDataChanged(string slotKey, Shop.SlotData data)
    {
        string text = data.GetDataForOnlineSaving();
        if (Instance.shopSlotDataToSave.GetValueOrDefault(slotKey) == text)
            return;
        Instance.shopSlotDataToSave[slotKey] = text;
        Instance._shopSlotsToSave[slotKey] = data;
    }

    public int GetNumberOfSlotsToSave() => _shopSlotsToSave.Count;

    public void SaveShopDataChanges(Action? success, Action? failure)
    {
        if (_shopSlotsToSave.Count == 0)
        {
            success?.Invoke();
            return;
        }
        Dictionary<string, string> sent = _shopSlotsToSave.ToDictionary(
            slot => slot.Key,
            slot => slot.Value.GetDataForOnlineSaving()
        );
        Account.Instance.SetShopSlotData(
            sent,
            () =>
            {
                // Keep slots that were changed again while the request was in progress.
                foreach ((string key, string text) in sent)
                    if (_shopSlotsToSave.GetValueOrDefault(key)?.GetDataForOnlineSaving() == text)
                        _shopSlotsToSave.Remove(key);
                success?.Invoke();
            },
            failure
        );
    }

    public static TimeSpan GetSlotTimeUntilReRoll(ShopConfig.ShopItemRotatedSlot slot)
    {
        int left = GetSlotData(slot).GetInt(TimeToReRoll) - UnixTimeNow();
        return TimeSpan.FromSeconds(Math.Clamp(left, 0, slot.slotGroupResetPeriodSeconds));
    }

    public static ShopItemData[] GetSavedSlotItemsAndReRollIfNeeded(
        ShopConfig.ShopItemRotatedSlot slot,
        out int secondsLeft
    )
    {
        Shop.SlotData data = GetSlotData(slot);
        ShopItemData[] all = slot.GetAllItems();
        int now = UnixTimeNow(),
            end = data.GetInt(TimeToReRoll),
            period = slot.slotGroupResetPeriodSeconds;
        if (end < now)
        {
            slot.ResetListOfPurchasedItems();
            data = GetSlotData(slot);
            List<ShopItemData> drawn = SelectRandomItems(all, slot.numItems, out List<int> indices);
            data.SetListOfInts(ItemIndices, indices);
            SetEnd();
            secondsLeft = period;
            return [.. drawn];
        }
        secondsLeft = end - now;
        if (secondsLeft > period)
        {
            SetEnd();
            secondsLeft = period;
        }
        return all.Length == 0
            ? []
            : [.. data.GetListOfInts(ItemIndices).Where(i => i >= 0).Select(i => all[i % all.Length])];

        void SetEnd()
        {
            data.SetInt(TimeToReRoll, now + period);
            OnShopSlotDataChanged(slot.GetSlotDataId(), data);
        }
    }

    /// <summary>Weighted random selection; an item is only repeated after all others were selected.</summary>
    public static List<ShopItemData> SelectRandomItems(ShopItemData[] items, int count, out List<int> indices)
    {
        List<ShopItemData> picked = [],
            pool = [];
        float sum = 0;
        for (int i = 0; i < count; i++)
            SelectRandomItem(items, pool, picked, ref sum);
        indices = [.. picked.Select(item => Array.IndexOf(items, item))];
        return picked;
    }

    public static void SelectRandomItem(
        ShopItemData[] items,
        List<ShopItemData> pool,
        List<ShopItemData> picked,
        ref float weightSum
    )
    {
        if (pool.Count == 0)
        {
            pool.AddRange(ShopConfig.GetItemsWithoutDisabledOnes(items));
            weightSum = pool.Sum(item => item.weightForRandom);
        }
        float drawn = RandomUtils.Next(weightSum),
            from = 0;
        foreach (ShopItemData item in pool)
        {
            if (drawn <= from + item.weightForRandom)
            {
                picked.Add(item);
                pool.Remove(item);
                weightSum -= item.weightForRandom;
                return;
            }
            from += item.weightForRandom;
        }
    }

    public static bool GetSlotItemAlreadyPurchased(ShopConfig.ShopItemRotatedSlot slot, int index) =>
        slot.IsItemPurchased(index);

    public static void AddSlotItemAlreadyPurchased(ShopConfig.ShopItemRotatedSlot slot, int index) =>
        slot.AddPurchasedItem(index);

    public static void ResetSlotItemAlreadyPurchased(ShopConfig.ShopItemRotatedSlot slot) =>
        slot.ResetListOfPurchasedItems();
}

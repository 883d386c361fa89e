namespace Game;

// The sources of the shop's cards.
public sealed partial class ShopConfig
{
    public abstract class ShopItemSetBase
    {
        public EShopCategory ItemCategory;
        public int orderInCategory;
        public bool doNotAddAnyItems;

        /// <param name="canBeCached">True if the items never change.</param>
        public virtual ShopItemData[] GetItems(out bool canBeCached)
        {
            canBeCached = true;
            return [];
        }

        public virtual void ProcessCard(ShopItem card, int index) => card.hasTimeout = false;
    }

    /// <summary>Items that are always available.</summary>
    public sealed class ShopItemSet : ShopItemSetBase
    {
        public ShopItemData[] items = [];

        public override ShopItemData[] GetItems(out bool canBeCached)
        {
            canBeCached = !Array.Exists(items, item => item.kitsByPurchaseCount);
            return GetItemsWithoutDisabledOnes(items);
        }
    }

    /// <summary>Shows some of its items and replaces them periodically.</summary>
    public class ShopItemRotatedSlot : ShopItemSetBase
    {
        private const string Purchased = "purchased";

        public ShopItemData[] items = [];

        /// <summary>Number of items shown at the same time.</summary>
        public int numItems = 1;

        /// <summary>Unique within the category.</summary>
        public int slotId = 1;
        public int slotGroupResetPeriodSeconds = 86400;

        /// <summary>Key of the slot's stored data.</summary>
        public string GetSlotDataId() => $"{ItemCategory.ToString().ToLowerInvariant()}_{slotId}";

        public ShopItemData[] GetAllItems() => GetItemsWithoutDisabledOnes(items);

        public override ShopItemData[] GetItems(out bool canBeCached)
        {
            canBeCached = false;
            return ShopManager.GetSavedSlotItemsAndReRollIfNeeded(this, out _);
        }

        public override void ProcessCard(ShopItem card, int index)
        {
            Belong(card, index);
            card.hasTimeout = true;
            card.timeoutEndTimeUtc = Clock.Utc.UtcDateTime + ShopManager.GetSlotTimeUntilReRoll(this);
        }

        protected void Belong(ShopItem card, int index)
        {
            card.itemRotatedSlot = this;
            card.itemRotatedSlotIndex = index;
            // A kit that is sold only once may also have been bought elsewhere.
            card.showAlreadyPurchasedOverlay =
                IsItemPurchased(index)
                || card.currentKit is { isOneTime: true } kit
                    && ShopManager.Instance.IsKitPurchasedIncludingLastPurchase(kit.id);
        }

        public virtual bool IsItemPurchased(int index) =>
            ShopManager.GetSlotData(this).GetListOfInts(Purchased).Contains(index);

        public virtual void ResetListOfPurchasedItems() => SetPurchased([]);

        public virtual void AddPurchasedItem(int index)
        {
            List<int> purchased = ShopManager.GetSlotData(this).GetListOfInts(Purchased);
            if (purchased.Contains(index))
                return;
            purchased.Add(index);
            SetPurchased(purchased);
        }

        private void SetPurchased(List<int> purchased)
        {
            Shop.SlotData data = ShopManager.GetSlotData(this);
            data.SetListOfInts(Purchased, purchased);
            ShopManager.OnShopSlotDataChanged(GetSlotDataId(), data);
        }
    }

    /// <summary>Each item can be bought only once.</summary>
    public sealed class ShopItemOneTimeSlot : ShopItemRotatedSlot
    {
        public override ShopItemData[] GetItems(out bool canBeCached)
        {
            canBeCached = true;
            return GetAllItems();
        }

        public override void ProcessCard(ShopItem card, int index) => Belong(card, index);
    }

    public sealed class ShopItemDailyBonus : ShopItemSetBase
    {
        /// <summary>One entry per day, in whole weeks.</summary>
        public DailyBonusItemListData[] dailyBonusRewards = [];
        public ShopItemUiData[] uiItemPreviewList = [];
        public int dailyBonusPeriodSeconds;
        public KitData.ChestVisualType chestVisualType = KitData.ChestVisualType.None;
    }
}

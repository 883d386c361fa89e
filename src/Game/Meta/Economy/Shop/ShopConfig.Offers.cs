namespace Game;

// Shop slots that show a sequence of offers. The current position is stored in the slot's data.
public sealed partial class ShopConfig
{
    /// <summary>Moves on after a given time or number of matches.</summary>
    public class ShopItemOfferSlot : ShopItemRotatedSlot
    {
        public struct OfferPositionData()
        {
            public ShopOfferId offerId;
            public bool isActive = true;
        }

        protected const string Unknown = "unknown";
        protected const string Active = "active";
        protected const string Purchased = "purchased";
        protected const string AllPurchased = "all_purchased";
        protected const string State = "state";
        protected const string OfferIndex = "offerIndex";
        protected const string ItemIndex = "itemIndex";
        private const string StartTime = "StartTime";
        private const string StartMatchCount = "StartMatchCount";
        private const string LocalIds = "local_ids";
        private const string LocalFlags = "local_flags";

        /// <summary>Time of the next necessary refresh of the shop, the earliest over all offers.</summary>
        public static DateTime saleOfferUpdateTimeUtc;

        static ShopItemOfferSlot() => App.Resetting += () => saleOfferUpdateTimeUtc = default;

        /// <summary>The sequence of offers. The server can replace it with another one of the same length.</summary>
        public List<OfferPositionData> offers = [];

        /// <summary>Offer ids by position; 0 for disabled offers.</summary>
        private int[]? _offersCache;

        private static List<ShopItemDataOffer> GetOfferItems(int offerId) =>
            ShopOfferConfig.Instance.GetItem(offerId)?.offerItems ?? [];

        /// <summary>Empty if the offer is disabled or does not exist.</summary>
        protected List<ShopItemDataOffer> ItemsAt(int position) =>
            GetOfferItems(_offersCache?.ElementAtOrDefault(position) ?? 0);

        protected int PositionsCount => _offersCache?.Length ?? 0;

        public int GetShopOfferId() =>
            _offersCache?.ElementAtOrDefault(ShopManager.GetSlotData(this).GetInt(OfferIndex)) ?? 0;

        protected ShopItemDataOffer? GetCurrentOfferData(Shop.SlotData data) =>
            ItemsAt(data.GetInt(OfferIndex)).ElementAtOrDefault(data.GetInt(ItemIndex));

        private void Keep(Shop.SlotData data) => ShopManager.OnShopSlotDataChanged(GetSlotDataId(), data);

        private void UpdateLocalOfferData(Shop.SlotData data, bool fillsFromConfig)
        {
            Account.ShopOfferOverride? told = Account.Instance.ShopOfferOverrides.Find(given =>
                given.id == GetSlotDataId()
                && given.itemIds.Count == offers.Count
                && given.itemIds.TrueForAll(id => ShopOfferConfig.Instance.GetItem(id) != null)
            );
            if (told == null && !fillsFromConfig)
                return;
            data.SetListOfInts(LocalIds, told?.itemIds ?? offers.Select(offer => offer.offerId.value));
            data.SetListOfInts(LocalFlags, told?.itemFlags ?? offers.Select(offer => offer.isActive ? 1 : 0));
            Keep(data);
        }

        private Shop.SlotData UpdateSlotState()
        {
            Shop.SlotData data = ShopManager.GetSlotData(this);
            if (data.GetListOfInts(LocalIds).Count == 0)
                UpdateLocalOfferData(data, true);
            else if (LaunchParams.Offline && _offersCache == null)
                TakeOffersOfCatalogue(data);
            if (_offersCache == null)
            {
                List<int> ids = data.GetListOfInts(LocalIds),
                    flags = data.GetListOfInts(LocalFlags);
                _offersCache =
                    ids.Count == offers.Count
                        ? [.. ids.Select((id, i) => flags.ElementAtOrDefault(i) >= 1 ? id : 0)]
                        : [.. offers.Select(offer => offer.isActive ? offer.offerId.value : 0)];
            }
            int position = data.GetInt(OfferIndex, -1),
                item = data.GetInt(ItemIndex, -1);
            if (position < 0 || position >= PositionsCount)
                ShowNextOffer(data, 0, -1);
            else if (CanMoveOn(data.GetString(State, Active)) && IsSlotTimeoutFinished(data))
                ShowNextOffer(data, position, item);
            Keep(data);
            return data;
        }

        /// <summary>
        /// Offline, the offers are always those of the catalogue. If an update has removed the current one, the sequence
        /// starts again.
        /// </summary>
        private void TakeOffersOfCatalogue(Shop.SlotData data)
        {
            int position = data.GetInt(OfferIndex),
                current = data.GetListOfInts(LocalIds).ElementAtOrDefault(position);
            UpdateLocalOfferData(data, true);
            if (offers.ElementAtOrDefault(position).offerId.value != current)
                data.SetInt(OfferIndex, offers.FindIndex(offer => offer.offerId.value == current));
        }

        // Offline, an update may add offers after everything was bought.
        protected virtual bool CanMoveOn(string state) =>
            state is Active or Purchased || LaunchParams.Offline && !AreAllItemsPurchased();

        /// <summary>Also true if the current item was removed from the catalogue, or everything was bought.</summary>
        protected virtual bool IsSlotTimeoutFinished(Shop.SlotData data)
        {
            string state = data.GetString(State, Active);
            if (GetCurrentOfferData(data) is not { } item || state == AllPurchased)
                return true;
            bool isBought = state == Purchased;
            if (item.CountMatchesInsteadOfTime)
                return Account.Instance.MatchesCount - data.GetInt(StartMatchCount)
                    >= (
                        isBought
                            ? item.MatchCountToShowNextOneAfterPurchase
                            : item.MatchCountToShowUnpurchased
                    );
            int limit = isBought ? item.TimeToShowNextOneAfterPurchase : item.TimeToShowUnpurchasedSeconds;
            return (Clock.Utc.UtcDateTime - GetStart(data)).TotalSeconds >= limit;
        }

        private static DateTime GetStart(Shop.SlotData data) =>
            new(Math.Clamp(data.GetLong(StartTime), 0, DateTime.MaxValue.Ticks / 2));

        protected virtual void StartState(Shop.SlotData data, int position, int item, string state)
        {
            data.SetInt(OfferIndex, position);
            data.SetInt(ItemIndex, item);
            data.SetString(State, state);
            if (GetType() != typeof(ShopItemOfferSlot) || GetCurrentOfferData(data) is not { } current)
                return;
            if (current.CountMatchesInsteadOfTime)
                data.SetInt(StartMatchCount, Account.Instance.MatchesCount);
            else
                data.SetLong(StartTime, Clock.Utc.UtcDateTime.Ticks);
        }

        protected virtual bool ShouldSkipKitId(ShopItemDataOffer item) => item.IsGone;

        private bool AreAllItemsPurchased() =>
            Enumerable
                .Range(0, PositionsCount)
                .All(position => ItemsAt(position).TrueForAll(item => item.IsGone));

        /// <summary>Shows the first available item, beginning at the given index.</summary>
        protected bool TryStart(Shop.SlotData data, int position, int from)
        {
            List<ShopItemDataOffer> items = ItemsAt(position);
            for (int i = from; i < items.Count; i++)
                if (!ShouldSkipKitId(items[i]))
                {
                    StartState(data, position, i, Active);
                    return true;
                }
            return false;
        }

        private void ShowNextOffer(Shop.SlotData data, int position, int item)
        {
            UpdateLocalOfferData(data, false);
            if (AreAllItemsPurchased())
                data.SetString(State, AllPurchased);
            else if (!TryStart(data, position, item + 1))
                LeaveOffer(data, position);
        }

        /// <summary>
        /// No item is left at this position: tries the other positions in turn, and finally this one from its start.
        /// </summary>
        protected virtual void LeaveOffer(Shop.SlotData data, int position)
        {
            for (int step = 1; step <= PositionsCount; step++)
                if (TryStart(data, (position + step) % PositionsCount, 0))
                    return;
        }

        public override bool IsItemPurchased(int index) =>
            ShopManager.GetSlotData(this).GetString(State) is Purchased or AllPurchased;

        public override void ResetListOfPurchasedItems() { }

        public override void AddPurchasedItem(int index)
        {
            Shop.SlotData data = ShopManager.GetSlotData(this);
            StartState(data, data.GetInt(OfferIndex), data.GetInt(ItemIndex), Purchased);
            Keep(data);
        }

        public override ShopItemData[] GetItems(out bool canBeCached)
        {
            canBeCached = false;
            if (offers.Count == 0)
                return [];
            Shop.SlotData data = UpdateSlotState();
            if (data.GetString(State, Unknown) is Unknown or AllPurchased)
            {
                // Everything was bought: keep showing the last item, marked as sold.
                int position = Array.FindLastIndex(_offersCache!, id => GetOfferItems(id).Count > 0);
                if (position < 0)
                    return [];
                ShopItemDataOffer last = ItemsAt(position)[^1];
                last.cachedOfferId = 0;
                return [last];
            }
            if (GetCurrentOfferData(data) is not { } shown)
                return [];
            shown.cachedOfferId = GetShopOfferId();
            return [shown];
        }

        public override void ProcessCard(ShopItem card, int index)
        {
            card.hasTimeout = false;
            Belong(card, index);
            if (GetEnd(ShopManager.GetSlotData(this)) is not { } end)
                return;
            card.hasTimeout = true;
            card.timeoutEndTimeUtc = end;
            if (saleOfferUpdateTimeUtc > end)
                saleOfferUpdateTimeUtc = end;
        }

        /// <summary>Time at which the card expires, or null.</summary>
        protected virtual DateTime? GetEnd(Shop.SlotData data) =>
            data.GetString(State) is not (Purchased or AllPurchased)
            && GetCurrentOfferData(data) is { CountMatchesInsteadOfTime: false } item
                ? GetStart(data).AddSeconds(item.TimeToShowUnpurchasedSeconds)
                : null;
    }

    /// <summary>Moves on when the server increments its update counter.</summary>
    public class ShopItemDisplayOfferSlot : ShopItemOfferSlot
    {
        protected virtual string TimerKey => "displayOfferTimerId";
        protected virtual int Timer => Account.Instance.DisplayOfferUpdateCounter;
        protected virtual DateTime NextUpdate => Account.Instance.NextDisplayOfferUpdateTime;

        // Also after everything was bought: the player may now meet the conditions of other offers.
        protected override bool CanMoveOn(string state) => true;

        protected override bool IsSlotTimeoutFinished(Shop.SlotData data) =>
            data.GetInt(TimerKey, -1) != Timer;

        protected override void StartState(Shop.SlotData data, int position, int item, string state)
        {
            base.StartState(data, position, item, state);
            data.SetInt(TimerKey, Timer);
        }

        protected override bool ShouldSkipKitId(ShopItemDataOffer item) =>
            item.IsGone || !item.CheckRequirements();

        protected override DateTime? GetEnd(Shop.SlotData data) =>
            data.GetString(State) == AllPurchased ? null : NextUpdate;
    }

    /// <summary>Selects a random offer each day.</summary>
    public sealed class ShopItemDailyOfferSlot : ShopItemDisplayOfferSlot
    {
        protected override string TimerKey => "dailyOfferTimerId";
        protected override int Timer => Account.Instance.DailyOfferUpdateCounter;
        protected override DateTime NextUpdate => Account.Instance.NextDailyOfferUpdateTime;

        protected override void LeaveOffer(Shop.SlotData data, int position)
        {
            List<int> others =
            [
                .. Enumerable.Range(0, PositionsCount).Where(i => i != position && ItemsAt(i).Count > 0),
            ];
            while (others.Count > 0)
            {
                int chosen = RandomUtils.PickRandom(others);
                others.Remove(chosen);
                if (TryStart(data, chosen, 0))
                    return;
            }
            if (!TryStart(data, position, 0))
                data.SetString(State, AllPurchased);
        }
    }
}

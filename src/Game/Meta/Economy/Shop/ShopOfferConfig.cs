namespace Game;

/// <summary>The offers, and the rules for showing them as popups.</summary>
public sealed class ShopOfferConfig : ConfigSingleton<ShopOfferConfig>
{
    public sealed class Item
    {
        public ShopOfferId id;
        public bool isOneTimeOffer;
        public int discountPercent;

        /// <summary>The first item determines the kit shown in the popup.</summary>
        public List<ShopItemDataOffer> offerItems = [];
    }

    public int offerUpdateIntervalSeconds = 86400;
    public int numSpecialOrDisplayOffersToShowPerInterval = 4;
    public int showNextOfferInListAfterSeconds = 900;
    public int activateOneTimerOfferAfterNumBattlesMin = 4;

    /// <summary>Exclusive upper bound.</summary>
    public int activateOneTimerOfferAfterNumBattlesMax = 6;
    public List<Item> offers = [];

    public Item? GetItem(int id) => offers.FindLast(offer => offer.id.value == id);

    public Item? GetItem(ShopOfferId id) => GetItem(id.value);

    public bool IsOneTimeOffer(ShopItemData item) =>
        offers.Exists(offer => offer.isOneTimeOffer && offer.offerItems.Exists(own => own == item));
}

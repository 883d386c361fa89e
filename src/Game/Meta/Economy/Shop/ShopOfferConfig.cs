namespace Game;

/// <summary>The offers, and how often one pops up.</summary>
public sealed class ShopOfferConfig : ConfigSingleton<ShopOfferConfig>
{
    public sealed class Item
    {
        public ShopOfferId id;
        public bool isOneTimeOffer;
        public int discountPercent;

        /// <summary>The first one names the kit that pops up.</summary>
        public List<ShopItemDataOffer> offerItems = [];
    }

    public int offerUpdateIntervalSeconds = 86400;
    public int numSpecialOrDisplayOffersToShowPerInterval = 4;
    public int showNextOfferInListAfterSeconds = 900;
    public int activateOneTimerOfferAfterNumBattlesMin = 4;

    /// <summary>One more than the most.</summary>
    public int activateOneTimerOfferAfterNumBattlesMax = 6;
    public List<Item> offers = [];

    public Item? GetItem(int id) => offers.FindLast(offer => offer.id.value == id);

    public Item? GetItem(ShopOfferId id) => GetItem(id.value);
}

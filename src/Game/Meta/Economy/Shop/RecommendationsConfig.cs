/*
 * Holds the weights and limits for purchase recommendations and passes on requests about offers.
 * Each currency has an overall weight and a set of weights per kind of purchase; the code here
 * only stores them. Requests to add or remove an offer go out as events, so the list itself is
 * kept by the subscribers.
 */
namespace Game;

/// <summary>Purchase recommendations in the older lobby.</summary>
public sealed class RecommendationsConfig : ConfigSingleton<RecommendationsConfig>
{
    public sealed class RecommendationWeights
    {
        public float weaponBuyWeight = 1;
        public float weaponUpgradeWeight = 1;
        public float abilityBuyWeight = 1;
        public float abilityUpgradeWeight = 1;
        public float heroBuyWeight = 1;
        public float heroUpgradeWeight = 1;
        public float kitBuyWeight = 1;
    }

    public int recommendationsSelectionSize = 5;

    /// <summary>In seconds; −1 for no timeout.</summary>
    public int recommendationShowTimeout = 10;
    public float softCurrencyRecomnendationWeight = 1;
    public RecommendationWeights softCurrencyRecommendationWeights = new();
    public float hardCurrencyRecommendationWeight = 1;
    public RecommendationWeights hardCurrencyRecommendationWeights = new();
    public float eventCurrencyRecommendationWeight = 1;
    public RecommendationWeights eventCurrencyRecommendationWeights = new();
    public float realPurchaseRecommendationWeight = 1;
    public List<KitId> realPurchaseRecommendations = [];
    public float offerRecommendationWeight = 1;

    public event Action<int>? onRequestToAddOfferRecommendation;
    public event Action<int>? onRequestToRemoveOfferRecommendation;

    /// <summary>
    /// The request is not stored: without a subscriber at the time of the call it is lost. The same
    /// holds for removal.
    /// </summary>
    public void AddOfferToRecommnedationList(int offerId) =>
        onRequestToAddOfferRecommendation?.Invoke(offerId);

    public void RemoveOfferFromRecommnedationList(int offerId) =>
        onRequestToRemoveOfferRecommendation?.Invoke(offerId);

    /// <summary>
    /// Checks the list passed in, not the field of this config. One kit missing from GameConfig's
    /// saleKits makes it false; an empty list passes.
    /// </summary>
    public static bool VavidateRealPurchaseRecommendations(List<KitId> kits) =>
        kits.TrueForAll(kit => Array.Exists(GameConfig.Instance.saleKits, sold => sold.id == kit));
}

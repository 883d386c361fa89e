/*
 * Picks at most one offer per situation by weight and starts its sale. TryShowOffer is the main
 * path: it checks the pauses for the situation, filters the offers by group cooldown, Offer.Suits
 * and the limit for their type, then draws one and records the cooldowns. ShowOffer skips all of
 * that and merely starts the timer. Cooldowns are kept in Prefs as end times, so the objects here
 * hold no running state.
 */
namespace Game;

/// <summary>Selects the kit that is offered in a given situation. Cooldowns are stored on this device.</summary>
public sealed partial class OffersConfig : ConfigSingleton<OffersConfig>
{
    /// <summary>A cooldown for certain situations.</summary>
    public sealed class Cooldown
    {
        public int id;

        /// <summary>In seconds.</summary>
        public int cooldown;
        public Offer.Context.Type[] types = [];

        /// <summary>
        /// Cooldowns inside saleOffersCooldowns use the same key pattern, so their ids must also
        /// differ from those in the cooldowns array, or they would share one end time.
        /// </summary>
        private string Key => $"OfferContextCooldown {id}";

        public bool HasCooldown => IsRunning(Key);

        public void Start() => Begin(Key, cooldown);
    }

    /// <summary>Limits the number of offers of one type per cooldown.</summary>
    public sealed class SaleOffersCooldown
    {
        public Offer.Type offerType;
        public int maxNumberOfOffers;
        public Cooldown cooldown = new();

        private string Key => $"Number of {offerType} offers";

        /// <summary>
        /// Once the cooldown has run out, the stored count is out of date and is ignored;
        /// TakeCooldownSlot then restarts it at 1.
        /// </summary>
        public bool HaveSlotForOffer() => !cooldown.HasCooldown || Prefs.GetInt(Key) < maxNumberOfOffers;

        /// <summary>
        /// Later offers count up without extending the cooldown. With a maximum of 2, the first
        /// starts it and stores 1, the second stores 2, and a third has to wait until it ends.
        /// </summary>
        public void TakeCooldownSlot()
        {
            if (!cooldown.HasCooldown)
            {
                cooldown.Start();
                Prefs.Set(Key, 1);
            }
            else if (Prefs.GetInt(Key) is var count && count < maxNumberOfOffers)
                Prefs.Set(Key, count + 1);
            Prefs.Save();
        }
    }

    public Cooldown[] cooldowns = [];
    public SaleOffersCooldown[] saleOffersCooldowns = [];
    public Offer[] offers = [];

    /// <summary>
    /// The end is exclusive: 30 seconds begun at 1000 run through 1029 and are over at 1030.
    /// </summary>
    private static bool IsRunning(string key) => Prefs.GetInt(key) > UnixTime.UnixTimeNow();

    private static void Begin(string key, int seconds)
    {
        Prefs.Set(key, UnixTime.UnixTimeNow() + seconds);
        Prefs.Save();
    }

    public Offer? GetOffer(int id) => Array.Find(offers, offer => offer.id == id);

    /// <summary>Also finds offers whose group kit contains this kit.</summary>
    public Offer? GetOffer(KitId kit) =>
        Array.Find(offers, offer => offer.rewardKitId == kit)
        ?? Array.Find(offers, offer =>
            KitsConfig.Instance.GetKit(offer.rewardKitId)?.groupKits.Contains(kit) == true
        );

    public Cooldown[] GetCooldowns(Offer.Context.Type type) =>
        Array.FindAll(cooldowns, cooldown => cooldown.types.Contains(type));

    /// <summary>
    /// Null means no limit: in an Everywhere context, or when no entry exists for the offer's type.
    /// </summary>
    private SaleOffersCooldown? GetWindow(Offer offer, Offer.Context context) =>
        context.type == Offer.Context.Type.Everywhere
            ? null
            : Array.Find(saleOffersCooldowns, window => window.offerType == offer.type);

    /// <summary>Starts an offer regardless of its conditions and cooldowns.</summary>
    public void ShowOffer(int offerId)
    {
        if (GetOffer(offerId) is { type: not Offer.Type.Default } offer)
            offer.StartSale();
    }

    public void TryShowOffer(Offer.Context context)
    {
        // Offers for Everywhere get their turn first, even if this situation is then paused, so
        // one call can start two offers. The nested call has that type itself and goes no deeper.
        if (context.type != Offer.Context.Type.Everywhere)
            TryShowOffer(new() { type = Offer.Context.Type.Everywhere });
        Cooldown[] pauses = GetCooldowns(context.type);
        if (
            Array.Exists(pauses, pause => pause.HasCooldown)
            || context.type == Offer.Context.Type.StartScreen
                && ClientManager.Instance.FinishedMatchesCount == 0
        )
            return;
        // One cooling offer blocks its whole group. Offers without a group are left out, since
        // they would otherwise block one another through their shared empty name.
        HashSet<string> blocked =
        [
            .. offers.Where(offer => offer.groupId.Length > 0 && offer.HasCooldown).Select(o => o.groupId),
        ];
        Offer[] candidates = Array.FindAll(offers, offer =>
            !blocked.Contains(offer.groupId)
            && offer.Suits(context)
            && GetWindow(offer, context)?.HaveSlotForOffer() != false
        );
        // Leaving here records no cooldown, so the next call may draw the same offer again. With a
        // probability of 0.25, a draw of 0.3 ends here.
        if (Pick(candidates) is not { } drawn || drawn.propability <= RandomUtils.Next(1f))
            return;
        drawn.StartCooldown();
        foreach (Cooldown pause in pauses)
            pause.Start();
        if (drawn.type != Offer.Type.Default)
        {
            GetWindow(drawn, context)?.TakeCooldownSlot();
            drawn.StartSale();
        }
        // Cooldowns and sale timer are already running at this point; such an offer just opens no
        // screen and isn't reported.
        if (!drawn.showFullscreen)
            return;
        GameUI.OpenScreen(UIScreens.ShopScreen);
        AnalyticsManager.Instance.OfferShow(drawn, context);
    }

    private static Offer? Pick(Offer[] candidates)
    {
        float drawn = RandomUtils.Next(candidates.Sum(offer => offer.weight));
        // Relies on Array.Find testing in order and stopping at the first hit, as the test itself
        // lowers the drawn value. With weights 1 and 3, a draw of 2.5 leaves 1.5 and then −1.5, so
        // the second is picked. Without candidates the result is null.
        return Array.Find(candidates, offer => (drawn -= offer.weight) <= 0);
    }
}

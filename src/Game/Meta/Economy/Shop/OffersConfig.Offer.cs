/*
 * Describes one offer, the situation it can appear in and the test whether it may appear now.
 * OffersConfig calls Suits to collect candidates, then StartCooldown and, for types other than
 * Default, StartSale on the one it picks. The cooldown is stored under a key made from the offer's
 * id, while the reduced price runs as a timer on the kit.
 */
namespace Game;

public sealed partial class OffersConfig
{
    public sealed partial class Offer
    {
        public enum Type
        {
            Default,
            NewSalePrice,
            AddNewProduct,
        }

        /// <summary>The situation in which an offer may be shown.</summary>
        public sealed class Context
        {
            public enum Type
            {
                GameResult,
                NotEnoughCurrencyToBuy,
                NotEnoughCurrencyToUpgrade,
                StartScreen,
                ShopScreen,
                Everywhere,
            }

            public Type type;

            /// <summary>Only set for game results.</summary>
            public Meta.MatchDoneEvent? matchDoneEvent;
            public WeaponId weaponId;
            public AbilityId abilityId;
            public HeroId heroId;
        }

        public int id;

        /// <summary>A cooldown applies to all offers of the same group.</summary>
        public string groupId = "";
        public Type type;

        /// <summary>Duration of the reduced price in seconds.</summary>
        public int specialOfferTimer;
        public bool enabled = true;
        public bool showFullscreen = true;
        public float weight = 1;

        /// <summary>Probability that the offer is shown after it was selected.</summary>
        public float propability = 1;
        public int minPlayerLevel;

        /// <summary>−1 for no limit.</summary>
        public int maxPlayerLevel = -1;

        /// <summary>In seconds.</summary>
        public int cooldown = 30;
        public Trigger[] triggers = [];
        public KitId rewardKitId;
        public string description = "";
        public string recommendationDescription = "";

        /// <summary>
        /// Ids have to be unique, as offers with the same id would share one cooldown. A changed id
        /// starts without the stored one.
        /// </summary>
        private string Key => $"Offer {id}";

        public bool HasCooldown => IsRunning(Key);

        internal void StartCooldown() => Begin(Key, cooldown);

        /// <summary>
        /// Does nothing if the kit is unknown.
        /// </summary>
        internal void StartSale()
        {
            if (KitsConfig.Instance.GetKit(rewardKitId) is { } kit)
                kit.Timer = specialOfferTimer;
        }

        /// <summary>
        /// Both level limits are inclusive: 5 and −1 admit level 5 and above. Kits of type Event
        /// need a running event, and one matching trigger is enough, so an offer without triggers
        /// never suits. Cooldowns of other offers in the group are not looked at here; TryShowOffer
        /// filters those.
        /// </summary>
        internal bool Suits(Context context)
        {
            int level = Account.Instance.AccountLevel;
            return enabled
                && level >= minPlayerLevel
                && (maxPlayerLevel == -1 || level <= maxPlayerLevel)
                && !HasCooldown
                && KitsConfig.Instance.GetKit(rewardKitId) is { } kit
                && kit.ShouldShow()
                && (kit.type != KitData.Type.Event || !EventConfig.Instance.IsEventEnded)
                && Array.Exists(triggers, trigger => trigger.IsTriggered(context));
        }
    }
}

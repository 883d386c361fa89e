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

        /// <summary>What happened.</summary>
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

            /// <summary>Of a result alone.</summary>
            public Meta.MatchDoneEvent? matchDoneEvent;
            public WeaponId weaponId;
            public AbilityId abilityId;
            public HeroId heroId;
        }

        public int id;

        /// <summary>While one of a group pauses, so do the others.</summary>
        public string groupId = "";
        public Type type;

        /// <summary>How long the kit is cheaper.</summary>
        public int specialOfferTimer;
        public bool enabled = true;
        public bool showFullscreen = true;
        public float weight = 1;

        /// <summary>Of being shown once drawn.</summary>
        public float propability = 1;
        public int minPlayerLevel;

        /// <summary>−1 for none.</summary>
        public int maxPlayerLevel = -1;

        /// <summary>Seconds.</summary>
        public int cooldown = 30;
        public Trigger[] triggers = [];
        public KitId rewardKitId;
        public string description = "";
        public string recommendationDescription = "";

        private string Key => $"Offer {id}";

        public bool HasCooldown => IsRunning(Key);

        internal void StartCooldown() => Begin(Key, cooldown);

        internal void StartSale()
        {
            if (KitsConfig.Instance.GetKit(rewardKitId) is { } kit)
                kit.Timer = specialOfferTimer;
        }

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

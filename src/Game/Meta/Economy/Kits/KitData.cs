namespace Game;

/// <summary>A product that the shop sells or the game gives away: a chest, a bundle or an amount of currency.</summary>
public sealed partial class KitData : IChecked
{
    public enum Type
    {
        PromoCode = 0,
        Soft = 1,
        Hard = 2,

        /// <summary>Real money.</summary>
        Real = 3,
        Subscription = 4,
        Group = 5,
        GroupHeroShards = 6,
        Ads = 7,
        Event = 8,
    }

    /// <summary>Determines how the UI presents the kit.</summary>
    public enum VisualType
    {
        None = -1,
        Weapon = 0,
        Hero = 1,
        Kit = 2,
        BundleOperatorWeaponAbility = 3,
        BundleOperatorKit = 4,
        PremiumSubscription = 5,
        HeroUpgradeShards = 6,
        Founder = 7,
        Starter = 8,
        CurrencyKit = 9,
        BundleOperatorWeaponAvatar = 10,
    }

    public KitId id;
    public Type type;
    public int sortPriority;
    public KitItemsListId itemsListId;
    public KitItemsListId[] additionalListIds = [];

    /// <summary>Price in the currency given by <see cref="type"/>.</summary>
    public int basePrice;
    public int salePrice;
    public bool sale;

    /// <summary>Percentage that is shown if no discount can be calculated.</summary>
    public int profitMult;
    public int roundParam = 1;
    public KitId[] groupKits = [];
    public bool isOneTime;
    public int minPlayerLevel;
    public int daysToHideAlertOnInstantAds = 2;
    public int minShownInstantAdsForAlert = 2;
    public bool iOSSupported = true;
    public ItemRarity rarity;
    public string name = "";
    public string description = "";
    public string descriptionForClanMembers = "";
    public string recommendationDescription = "";

    public SceneObject? asset;
    public SceneObject? effect;
    public Sprite? customBackground;
    public VisualType visualType = VisualType.None;
    public ChestVisualType chestVisual = ChestVisualType.None;
    public Sprite? kitBaseSprite;
    public Sprite? kitContentSprite;
    public Sprite? kitAlternativeSprite;
    public HeroId heroId;
    public HeroSkinId heroSkinId;
    public bool showSpecialAnimation;
    public WeaponId weaponId;
    public WeaponSkinId weaponSkinId;
    public AbilityId abilityId;
    public AvatarId avatarId;
    public WeaponSkinId skinId;
    public bool randomSkin;

    /// <summary>Contents shown on the shop card.</summary>
    public ShopItemUiData[] uiItemPreviewList = [];

    /// <summary>Hidden because a running sale replaces it.</summary>
    [NonSerialized]
    public bool isDisabledBySale;

    [NonSerialized]
    public bool isRecommendation;
}

namespace Game;

/// <summary>Promo codes known to the server, which also validates the codes that players enter.</summary>
public sealed class PromoCodesConfig : Asset
{
    public sealed class PatternPromoCode
    {
        /// <summary>0 if not configured.</summary>
        public int typeId;
        public uint lastGeneratedCodeId;
        public int startTime;
        public int endTime;
        public KitItemsListId kitItemsListId;

        public bool IsInited => typeId != 0;

        public void Setup(int type) => typeId = type;
    }

    public sealed class CustomPromoCode
    {
        public string promocode = "";
        public uint maxActivations;
        public int startTime;
        public int endTime;
        public KitItemsListId kitItemsListId;
    }

    public int NextPatternPromoCodeTypeId;
    public PatternPromoCode[] patternPromoCode = [];
    public CustomPromoCode[] customPromoCode = [];
}

namespace Game;

/// <summary>Something worn on a bone, with its place on each hero skin where it does not fit as it is.</summary>
public class VanityItemSkinData<TEnum, TId>
    where TEnum : AbstractEnum
    where TId : new()
{
    public TId id = new();
    public HatAsset assets;
    public string rootBoneName = "";
    public HatSkinOverrides overrides = new();

    public HatSkinOverride? GetSkinOverride(HeroSkinId heroSkin) =>
        overrides.List.Find(item => item.HeroSkinId == heroSkin);
}

namespace Game;

/// <summary>
/// An item attached to a bone, with position overrides for hero skins where the default does not fit.
/// </summary>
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

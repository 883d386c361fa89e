namespace Game;

/// <summary>An installed look: what was built onto a tree of bones.</summary>
public sealed class CharacterHeroSkin
{
    public Model? mesh;
    public (PickableItemType type, Model? model)[] staticAccessories = [];
    public (PickableItemType type, Model? model)[] skinnedAccessories = [];
    public (PickableItemType type, Model? model)[] staticPickableVisuals = [];
    public (PickableItemType type, Model? model)[] skinnedPickableVisuals = [];
    public Model? hatVisuals;

    /// <summary>Builds the look under a root; mugshots are for previews.</summary>
    [Pending("dresses a hero")]
    public static CharacterHeroSkin Install(
        HeroSkinId heroSkinId,
        VanityItemId hatItemId,
        HeroSkinAssetLoaded? skinAssets,
        HatAssetsLoaded? hatAssets,
        SceneObject root,
        bool mugshot
    ) => new();

    [Pending("swaps accessories for the carried item")]
    public void SwitchPickableVisualState(PickableItemType type, bool enable) { }
}

namespace Game;

/// <summary>How the bundles of characters, weapons and chests are named.</summary>
public sealed class AssetConfig : ConfigSingleton<AssetConfig>
{
    public sealed class PresetLod
    {
        public GraphicsQualityManager.Preset Preset;
        public int Lod;
    }

    public string HeroSkinAssetBundlePrefix = "hero_skin_";
    public string HatSkinBundlePrefix = "hat_skin_";
    public string HatMeshBundlePrefix = "hat_mesh_";
    public string WeaponGeometryAssetBundlePrefix = "weapon_";
    public string ChestVisualsAssetBundlePrefix = "chest_";
    public PresetLod[] PresetLods = [];

    /// <summary>Carried items for the looks that have none of their own.</summary>
    public CharacterHeroSkinData.PickableItemStaticVisual[] CarriedItems = [];
}

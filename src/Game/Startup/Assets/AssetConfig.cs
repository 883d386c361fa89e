namespace Game;

/// <summary>Naming of the asset bundles for characters, weapons and chests.</summary>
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

    /// <summary>Carried items for character models without their own.</summary>
    public CharacterHeroSkinData.PickableItemStaticVisual[] CarriedItems = [];
}

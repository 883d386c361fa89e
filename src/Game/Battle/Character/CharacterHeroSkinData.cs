/*
 * Holds what CharacterHeroSkin needs to build a hero's look: bodies by level of detail, animator
 * graphs, accessories worn and items carried. It is plain data except for the body, which is
 * chosen from the graphics quality at each read.
 */
namespace Game;

/// <summary>The models, materials and animations of a hero's skin.</summary>
[Folder("looks")]
public sealed class CharacterHeroSkinData : Asset
{
    public HeroSkinAssets assets = new();

    /// <summary>The body in several levels of detail, starting with the best. Previews always use the first.</summary>
    public SceneObject[] meshLods = [];
    public AnimatorGraph? animatorController;
    public AnimatorGraph? uiAnimatorController;
    public StaticAccessory[] staticAccessories = [];
    public SkinnedAccessory[] skinnedAccessories = [];
    /// <summary>
    /// If empty, CharacterHeroSkin uses the carried items of AssetConfig instead.
    /// </summary>
    public PickableItemStaticVisual[] staticPickableVisuals = [];
    public PickableItemSkinnedVisual[] skinnedPickableVisuals = [];

    /// <summary>The body for the selected graphics quality.</summary>
    public SceneObject? mesh
    {
        get
        {
            GraphicsQualityManager.Preset preset = LocalSettings.Instance.GraphicsQuality;
            int lod = Array.Find(AssetConfig.Instance.PresetLods, p => p.Preset == preset)?.Lod ?? 0;
            // A preset without an entry gives level 0, and too high a level falls back to the
            // last: level 3 of 2 bodies gives index 1. Without bodies the index is -1, which
            // yields null.
            return meshLods.ElementAtOrDefault(Math.Min(lod, meshLods.Length - 1));
        }
    }
    public SceneObject? mugshotMesh => meshLods.Length > 0 ? meshLods[0] : null;

    public sealed class StaticAccessory
    {
        public PickableItemType type;
        public SceneObject? mesh;
        public string rootBoneName = "";
        public Material? material;
        /// <summary>
        /// The bone for the particle effect; the mesh hangs on rootBoneName.
        /// </summary>
        public string boneName = "";
        public SceneObject? particle;
        public UIScreens[] iScreens = [];
    }

    public sealed class SkinnedAccessory
    {
        public PickableItemType type;
        public SceneObject? mesh;
        public Material? material;
        /// <summary>
        /// The accessory is only installed if the current screen is listed, so an empty list leaves
        /// it out.
        /// </summary>
        public UIScreens[] iScreens = [];
    }

    public sealed class PickableItemStaticVisual
    {
        public StaticAccessory accessory = new();
    }

    public sealed class PickableItemSkinnedVisual
    {
        public SkinnedAccessory accessory = new();
    }
}

namespace Game;

/// <summary>
/// The visible parts of a character: body, hat, accessories and carried items, installed on his skeleton.
/// </summary>
public sealed class CharacterHeroSkin
{
    /// <summary>
    /// The name of the material that shows the team's colour in battles, and the hero's own colour in menus.
    /// </summary>
    private const string TeamMaterialName = "team";

    /// <summary>The name of the bone that moves the hero's own hat.</summary>
    private const string OwnHatName = "Hat";

    public Model? mesh;
    public (PickableItemType type, Model? model)[] staticAccessories = [];
    public (PickableItemType type, Model? model)[] skinnedAccessories = [];
    public (PickableItemType type, Model? model)[] staticPickableVisuals = [];
    public (PickableItemType type, Model? model)[] skinnedPickableVisuals = [];
    public Model? hatVisuals;

    /// <summary>
    /// Creates the parts on the skeleton below <paramref name="root"/>. <paramref name="mugshot"/> selects the variants
    /// for previews.
    /// </summary>
    public static CharacterHeroSkin Install(
        HeroSkinId heroSkinId,
        VanityItemId hatItemId,
        HeroSkinAssetLoaded? skinAssets,
        HatAssetsLoaded? hatAssets,
        SceneObject root,
        bool mugshot
    )
    {
        CharacterHeroSkin skin = new();
        Dictionary<string, SceneObject> bones = [];
        AddBones(root, bones);
        if (GameDataConfig.Instance.GetHeroSkin(heroSkinId)?.asset is { } data)
        {
            if (skinAssets != null)
                skin.mesh = InstallMesh(
                    root,
                    (mugshot ? data.mugshotMesh : null) ?? data.mesh,
                    (mugshot ? skinAssets.HeroMaterialForUi : null) ?? skinAssets.HeroMaterial,
                    true,
                    bones
                );
            SetAnimator(root, mugshot ? data.uiAnimatorController : data.animatorController);
            skin.InstallAccessories(data, root, bones);
        }
        if (hatItemId.value >= 1 && hatAssets != null)
            skin.InstallHat(heroSkinId, hatItemId, hatAssets, root);
        return skin;
    }

    private static void AddBones(SceneObject at, Dictionary<string, SceneObject> bones)
    {
        bones[at.Name] = at;
        foreach (SceneObject child in at.Children)
            if (child.IsActive)
                AddBones(child, bones);
    }

    private static void SetAnimator(SceneObject root, AnimatorGraph? graph)
    {
        if (root.Get<Animator>() is not { } animator)
            return;
        if (graph != null && animator.Graph != graph)
            animator.Graph = graph;
        root.Get<AnimatorLogic>()?.Init();
    }

    private void InstallAccessories(
        CharacterHeroSkinData data,
        SceneObject root,
        Dictionary<string, SceneObject> bones
    )
    {
        staticAccessories = new (PickableItemType, Model?)[data.staticAccessories.Length];
        skinnedAccessories = new (PickableItemType, Model?)[data.skinnedAccessories.Length];
        CharacterHeroSkinData.PickableItemStaticVisual[] carried =
            data.staticPickableVisuals.Length > 0
                ? data.staticPickableVisuals
                : AssetConfig.Instance.CarriedItems;
        staticPickableVisuals = new (PickableItemType, Model?)[carried.Length];
        skinnedPickableVisuals = new (PickableItemType, Model?)[data.skinnedPickableVisuals.Length];

        for (int i = 0; i < staticAccessories.Length; i++)
            if (data.staticAccessories[i] is { mesh: not null, material: not null } a)
                staticAccessories[i] = (a.type, InstallMesh(Bone(a.rootBoneName), a.mesh, a.material, true));
        for (int i = 0; i < skinnedAccessories.Length; i++)
            if (data.skinnedAccessories[i] is { } a)
                foreach (UIScreens screen in a.iScreens)
                    if (screen == GameUI.CurrentScreenType)
                        skinnedAccessories[i] = (a.type, InstallMesh(root, a.mesh, a.material, true, bones));
        for (int i = 0; i < staticPickableVisuals.Length; i++)
        {
            CharacterHeroSkinData.StaticAccessory a = carried[i].accessory;
            staticPickableVisuals[i] = (a.type, InstallMesh(Bone(a.rootBoneName), a.mesh, a.material, false));
        }
        for (int i = 0; i < skinnedPickableVisuals.Length; i++)
        {
            CharacterHeroSkinData.SkinnedAccessory a = data.skinnedPickableVisuals[i].accessory;
            skinnedPickableVisuals[i] = (a.type, InstallMesh(root, a.mesh, a.material, false, bones));
        }
        for (int i = 0; i < staticAccessories.Length; i++)
        {
            CharacterHeroSkinData.StaticAccessory a = data.staticAccessories[i];
            foreach (UIScreens screen in a.iScreens)
                if (screen == GameUI.CurrentScreenType)
                    staticAccessories[i] = (a.type, InstallParticles(Bone(a.boneName), a.particle, true));
        }

        SceneObject Bone(string name)
        {
            if (bones.TryGetValue(name, out SceneObject? bone))
                return bone;
            Logger.LogWarning($"Can't find child bone = {name}", root);
            return root;
        }
    }

    private void InstallHat(
        HeroSkinId heroSkinId,
        VanityItemId hatItemId,
        HatAssetsLoaded assets,
        SceneObject root
    )
    {
        if (VanitySkinsConfig.Instance.GetHat(hatItemId) is not { } hat)
            return;
        if (root.FindHereOrBelow(hat.rootBoneName) is not { } bone)
            return;
        // Without special settings for this skin, the hat keeps its own position and size.
        hatVisuals = hat.GetSkinOverride(heroSkinId) is { } place
            ? InstallMesh(
                bone,
                assets.MeshRenderer,
                assets.HatMaterial,
                true,
                place.Offset,
                place.Rotation,
                place.Scale
            )
            : InstallMesh(bone, assets.MeshRenderer, assets.HatMaterial, true);
        // The hero's own hat would stick out, so it is shrunk into his head. At size 0 the outline's shader would divide
        // by 0.
        if (hatVisuals != null && root.FindHereOrBelow(OwnHatName) is { } ownHat)
            ownHat.LocalScale = new(0.01f);
    }

    /// <summary>Creates a part that deforms with the skeleton. Bones are assigned by name.</summary>
    public static Model? InstallMesh(
        SceneObject root,
        SceneObject? mesh,
        Material? material,
        bool enable,
        Dictionary<string, SceneObject> mapping
    )
    {
        if (Make(root, mesh, material) is not { } model)
            return null;
        model.Bones = Array.ConvertAll(model.Mesh?.BoneNames ?? [], name =>
        {
            if (mapping.TryGetValue(name, out SceneObject? bone))
                return bone;
            Logger.LogWarning($"Can't find child bone = {name}", root);
            return model.Object.FindHereOrBelow(name) ?? model.Object;
        });
        model.Object.IsActive = enable;
        return model;
    }

    public static Model? InstallMesh(
        SceneObject rootBone,
        SceneObject? mesh,
        Material? material,
        bool enable
    ) =>
        InstallMesh(
            rootBone,
            mesh,
            material,
            enable,
            Vector3.Zero,
            Quaternion.Identity,
            mesh?.LocalScale ?? default
        );

    /// <summary>Creates a rigid part that is attached to one bone.</summary>
    public static Model? InstallMesh(
        SceneObject rootBone,
        SceneObject? mesh,
        Material? material,
        bool enable,
        Vector3 position,
        Quaternion rotation,
        Vector3 scale
    )
    {
        if (Make(rootBone, mesh, material) is not { } model)
            return null;
        model.Object.LocalPosition = position;
        model.Object.LocalRotation = rotation;
        model.Object.LocalScale = scale;
        model.Object.IsActive = enable;
        return model;
    }

    private static Model? Make(SceneObject parent, SceneObject? template, Material? material)
    {
        if (template?.Clone(parent).GetBelow<Model>(true) is not { } model)
        {
            Logger.LogError("Assing valid mesh!", parent);
            return null;
        }
        if (material != null && GetSkinMaterialIndex(model) is >= 0 and var part)
            model.SharedMaterials = [.. model.SharedMaterials.Select((own, i) => i == part ? material : own)];
        return model;
    }

    /// <summary>
    /// Index of the material that a skin replaces: the one meant for it or, if there is none, the only one; otherwise
    /// -1.
    /// </summary>
    public static int GetSkinMaterialIndex(Model model)
    {
        int found = GetTeamMaterialIndex(model);
        return found >= 0 || model.Mesh?.Materials.Length != 1 ? found : 0;
    }

    /// <summary>Index of the material that shows the team's colour; -1 if there is none.</summary>
    public static int GetTeamMaterialIndex(Model model) =>
        Array.FindIndex(model.Mesh?.Materials ?? [], m => m.AssetName == TeamMaterialName);

    /// <summary>
    /// Creates a particle effect on a bone. Returns a model without a mesh, so that callers can switch it like other
    /// parts.
    /// </summary>
    public static Model? InstallParticles(SceneObject rootBone, SceneObject? particle, bool enable)
    {
        if (particle == null)
        {
            Logger.LogError("Assing valid particle!", rootBone);
            return null;
        }
        SceneObject holder = new(particle.Name, rootBone) { IsActive = enable };
        SceneObject instance = particle.Clone(holder);
        instance.LocalPosition = Vector3.Zero;
        instance.LocalRotation = Quaternion.Identity;
        instance.IsActive = enable;
        return holder.Add<Model>();
    }

    /// <summary>Shows a carried item and hides the accessories in its place, or the reverse.</summary>
    public void SwitchPickableVisualState(PickableItemType type, bool enable)
    {
        Switch(staticAccessories, !enable);
        Switch(skinnedAccessories, !enable);
        Switch(staticPickableVisuals, enable);
        Switch(skinnedPickableVisuals, enable);

        void Switch((PickableItemType type, Model? model)[] pieces, bool isOn)
        {
            foreach ((PickableItemType kind, Model? model) in pieces)
                if (kind == type && model.Exists())
                    model.Object.IsActive = isOn;
        }
    }
}

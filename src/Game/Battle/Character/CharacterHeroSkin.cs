namespace Game;

/// <summary>An installed look: what was built onto a tree of bones.</summary>
public sealed class CharacterHeroSkin
{
    /// <summary>The part of a model that takes a side's colour, or the hero's own on screens.</summary>
    private const string ColoredPart = "team";

    public Model? mesh;
    public (PickableItemType type, Model? model)[] staticAccessories = [];
    public (PickableItemType type, Model? model)[] skinnedAccessories = [];
    public (PickableItemType type, Model? model)[] staticPickableVisuals = [];
    public (PickableItemType type, Model? model)[] skinnedPickableVisuals = [];
    public Model? hatVisuals;

    /// <summary>Builds the look under a root; mugshots are for previews.</summary>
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
        var carried =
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
        // A hat fits as it is where no skin asks for more.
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
    }

    /// <summary>A body whose limbs hang on the root's bones of the same names.</summary>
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

    /// <summary>A rigid piece on one bone.</summary>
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
        if (material != null && ColoredPartOf(model) is >= 0 and var part)
            model.SharedMaterials = [.. model.SharedMaterials.Select((own, i) => i == part ? material : own)];
        return model;
    }

    /// <summary>Which material a skin colours: the one that the mesh means for it, else the only one.</summary>
    public static int ColoredPartOf(Model model)
    {
        int found = TeamPartOf(model);
        return found >= 0 || model.Mesh?.Materials.Length != 1 ? found : 0;
    }

    /// <summary>Which material the mesh means for the colour of a side, −1 for none.</summary>
    public static int TeamPartOf(Model model) =>
        Array.FindIndex(model.Mesh?.Materials ?? [], m => m.AssetName == ColoredPart);

    /// <summary>Particles below a holder, by whose renderer they are known.</summary>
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

    /// <summary>Swaps accessories for the carried item of a kind.</summary>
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

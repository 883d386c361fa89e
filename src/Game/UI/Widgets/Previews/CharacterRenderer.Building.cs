/*
 * Turns a list of characters into preview models, one slot per character, and records for each
 * slot the weapons held and the animation states that fit. Build removes the previous models,
 * resets the shared lists and calls BuildSlot where both skin and hero data are found. BuildSlot
 * clones a body, hangs weapons, ability items and animation props on its bones through Attach, and
 * may outline the result. _models and _poses share the index of the character list. Ability items
 * arrive in a loading callback, so they may appear after Build has returned.
 */
namespace Game.UI;

// Builds the models: a skinned body with weapons and carried items.
public sealed partial class CharacterRenderer
{
    private void Build(
        IReadOnlyList<Character?> characters,
        PreviewAssets assets,
        bool useSpecialAnim,
        int outlineIndex
    )
    {
        // Has to happen before _models is replaced, as the old models are reached through it.
        foreach (UILeader? model in _models)
            if (model.Exists())
                model.Object.Destroy();
        PrimaryWeaponSkinsData = [];
        _props.Clear();
        _models = new UILeader?[characters.Count];
        _poses = new CharacterWeaponInfo[characters.Count];
        SetFlagActive(false);
        for (int i = 0; i < characters.Count; i++)
        {
            // Done before any slot is skipped, so the names are empty strings rather than null
            // even where no model is built.
            _poses[i].primaryPoseName = _poses[i].secondaryPoseName = _poses[i].specialPose = "";
            // A missing character or a skin id of 0 leaves the slot's model null, without an
            // error. Later characters keep their index.
            if (characters[i] is not { heroSkinId.value: not 0 } character)
                continue;
            HeroSkinData? skin = GameDataConfig.Instance.GetHeroSkin(character.heroSkinId);
            HeroData? hero = GameDataConfig.Instance.GetHero(character.heroId);
            if (skin == null)
                Logger.LogError(
                    $"CharacterRenderer - data not found for skin {character.heroSkinId.GetName()}, char index: {i}"
                );
            if (hero == null)
                Logger.LogError(
                    $"CharacterRenderer - data not found for hero {character.heroId.GetName()}, char index: {i}"
                );
            // Both lookups are reported above before this test, so a character lacking both gets
            // two log entries.
            if (skin != null && hero != null)
                BuildSlot(i, character, skin, hero, assets, useSpecialAnim, i == outlineIndex);
        }
    }

    private void BuildSlot(
        int slot,
        Character character,
        HeroSkinData skin,
        HeroData hero,
        PreviewAssets assets,
        bool useSpecialAnim,
        bool isOutlined
    )
    {
        // Only the first slot can take the special pose. It then holds no weapons and gets the
        // animation props instead.
        bool isSpecial = slot == 0 && useSpecialAnim && skin.overrideLeaderPose;
        UILeader model = BuildBody(
            _roots[0],
            character.heroSkinId,
            character.hatSkinId,
            assets.Skins[slot],
            assets
        );
        _models[slot] = model;
        // A reference, so that the assignments below reach the array element and not a copy.
        ref CharacterWeaponInfo pose = ref _poses[slot];
        if (!isSpecial && character.primaryWeaponId.value != 0)
        {
            WeaponSkinData held = new()
            {
                weaponId = character.primaryWeaponId,
                skinId = character.primaryWeaponSkinId,
            };
            // Only slots with a held primary weapon add an entry, so positions here can differ
            // from slots: if slot 0 uses the special pose, the weapon of slot 1 comes first.
            PrimaryWeaponSkinsData.Add(held);
            // Hold also collects the weapon's models in held.renderers, which ties them to the
            // entry just added.
            pose.primaryWeaponSkin = Hold(model, held.weaponId, held.skinId, assets, held.renderers);
            if (hero.useSecondaryWeaponForPreview)
                pose.secondaryWeaponSkin = Hold(
                    model,
                    character.secondaryWeaponId,
                    character.secondaryWeaponSkinId,
                    assets
                );
        }
        CarryAbility(model, character.firstAbilityId);
        CarryAbility(model, character.secondAbilityId);
        pose.primaryPoseName = GetLeaderPoseName(character.primaryWeaponId);
        pose.secondaryPoseName = GetLeaderPoseName(character.secondaryWeaponId);
        pose.specialPose = isSpecial ? skin.specialAnimationName : "";
        // Attach gives null if the body lacks the named bone, and that prop is left out.
        foreach (SpecialAnimationProps prop in isSpecial ? skin.specialAnimationProps : [])
            if (Attach(prop.Object, model.Object.FindBelow(prop.rootBoneName)) is { } copy)
                _props.Add(copy.Get<SpecialAnimationProps>()!);
        // Comes last because it covers only what already hangs on the body, such as weapons and
        // props.
        if (isOutlined)
            Outline(model.Object);
    }

    /// <summary>Builds a hero in a skin, without weapons.</summary>
    private UILeader BuildBody(
        SceneObject parent,
        HeroSkinId skin,
        VanityItemId hat,
        HeroSkinAssetLoaded clothes,
        PreviewAssets assets
    )
    {
        UILeader model = _characterTemplate.Clone(parent);
        CharacterHeroSkin.Install(skin, hat, clothes, assets.Hats.GetValueOrDefault(hat), model.Object, true);
        return model;
    }

    private static SceneObject? Hold(
        UILeader model,
        WeaponId id,
        WeaponSkinId skin,
        PreviewAssets assets,
        List<Model>? renderers = null
    )
    {
        WeaponGeometryAssetLoaded? geometry = assets.Weapons.GetValueOrDefault(id);
        // The geometry made for the UI is preferred, with the general one as fallback. If neither
        // is loaded, the hand stays empty.
        if ((geometry?.GeometryTemplateForUi ?? geometry?.GeometryTemplate) is not { } template)
            return null;
        SceneObject? weapon = Attach(template, model.Object.FindBelow(WeaponMount));
        renderers ??= [];
        weapon?.GetAll(renderers, Search.Below, true);
        // Without skin data the weapon keeps the look of its template.
        if (GameDataConfig.Instance.GetWeaponSkin(skin) is { } look)
            foreach (Model renderer in renderers)
                SetupWeaponSkinForUi(look, renderer);
        return weapon;
    }

    private static SceneObject? Attach(SceneObject template, SceneObject? holder)
    {
        if (holder == null)
            return null;
        SceneObject copy = template.Clone(holder);
        // Lines the copy up with its holder, whatever placement the template had.
        copy.LocalPosition = Vector3.Zero;
        copy.LocalRotation = Quaternion.Identity;
        copy.LocalScale = Vector3.One;
        copy.IsActive = true;
        return copy;
    }

    /// <summary>Attaches the model of an ability's item to the hero's back, if it has one.</summary>
    private void CarryAbility(UILeader model, AbilityId id)
    {
        GameDataConfig data = GameDataConfig.Instance;
        if (AbilitiesConfig.Instance.GetAbility(id)?.asset is not { WeaponTemplate: { } weapon })
            return;
        // The ability only knows its weapon asset, so the row that names the geometry is found by
        // comparing assets.
        WeaponData? row = Array.Find(data.weapons, w => w.asset == weapon);
        if (row == null || data.GetWeaponGeometry(row.geometryId) is not { } geometry)
            return;
        // The cast turns a negative index into a huge number, -1 into 4294967295, so one
        // comparison rejects both ends of the range.
        if ((uint)weapon.SpineBoneIndex >= model.WeaponSpineBones.Length)
            return;
        SceneObject bone = model.WeaponSpineBones[weapon.SpineBoneIndex];
        AssetManager.Instance.LoadWeaponGeometryAsset(
            AssetManager.Instance.GetContextForAssetGroup(EAssetGroup.PlayerActiveHeroesUiCharacterRenderers),
            geometry.assets.Asset,
            geometry.assets.AssetForUi,
            loaded =>
            {
                // The model may have been destroyed by another Build while loading, so the bone is
                // checked again.
                if (bone.Exists() && loaded.GeometryTemplate is { } template)
                    Attach(template, bone);
            }
        );
    }

    /// <summary>
    /// The animation state for a weapon's grip, or for empty hands without a weapon. Empty if there is none.
    /// </summary>
    public string GetLeaderPoseName(WeaponId weapon)
    {
        // An unknown weapon falls back to the default pose value, which is then looked up like any
        // other.
        LeaderPose pose = GameDataConfig.Instance.GetWeapon(weapon)?.leaderPose ?? default;
        // Without a match, Array.Find returns a default entry, whose null name becomes an empty
        // string.
        return Array.Find(_animationPoses, p => p.leaderPose == pose).poseName ?? "";
    }

    private static void Outline(SceneObject body)
    {
        List<Model> models = [];
        body.GetAll(models, Search.Below, true);
        foreach (Model model in models)
        foreach (Material material in model.Materials)
        {
            material.Shader = "outline";
            material.Set(OutlineColor, UIConfig.Instance.goldColor);
        }
    }

    private static readonly int OutlineColor = Material.Id("_OutlineColor");
}

using KNet;

namespace Game.CharacterLogic;

// The skin and what this device's player sees of it.
public sealed partial class VisualLogic
{
    private readonly record struct CharacterRenderer(CharacterRenderer.Type type, Model renderer)
    {
        public enum Type
        {
            Outfit,
            Ragdoll,
            Weapons,
        }
    }

    private readonly record struct EnemyMaterial(
        CharacterRenderer renderer,
        Material[] basic,
        Material[] outline
    );

    private const float BlinkSeconds = 0.2f;
    private const float HatTimeout = 10;

    private readonly List<CharacterRenderer> _renderers = [];

    /// <summary>The local character's.</summary>
    private readonly List<Material> _aliveMaterials = [],
        _ragdollMaterials = [];

    /// <summary>Filled for the other team.</summary>
    private readonly List<EnemyMaterial> _enemyMaterials = [];
    private float _aliveSilhouetteValue;
    private float _ragdollSilhouetteValue;
    private float _enemyOutlineValue;
    private bool _isEnemyOutlineMaterialsActive;
    private bool _immunityCache;

    /// <summary>Takes the looks that the match has loaded, and loads only what is missing.</summary>
    private IEnumerator<Wait> ClientInitSkin()
    {
        CharacterSpawnData.Hero hero = _c.battleLogic.spawnData.hero;
        ClientManager session = ClientManager.Instance;
        AssetManager manager = AssetManager.Instance;
        AssetLoadContext? context = manager.GetContextForAssetGroup(EAssetGroup.BattleCharacters);
        HeroSkinAssetLoaded? assets = session.GetHeroSkinAssetForBattle(hero.skinId);
        if (assets == null && GameDataConfig.Instance.GetHeroSkin(hero.skinId)?.asset is { } row)
        {
            manager.LoadHeroSkinAsset(
                context,
                row.assets.HeroMaterial,
                row.assets.HeroMaterialForUi,
                loaded => assets = loaded
            );
            while (assets == null)
                yield return Wait.Frame;
        }
        HatAssetsLoaded? hat = session.GetHatAssetForBattle(hero.vanityItemId);
        if (hat == null && VanitySkinsConfig.Instance.GetHat(hero.vanityItemId) is { } worn)
        {
            manager.LoadHatAsset(context, worn.assets, loaded => hat = loaded);
            // Nobody stays invisible for want of a hat.
            for (double end = Clock.Real + HatTimeout; hat == null && Clock.Real < end; )
                yield return Wait.Frame;
        }
        HeroSkin = CharacterHeroSkin.Install(hero.skinId, hero.vanityItemId, assets, hat, Object, false);
        ShowWeaponsAndRing(true, true);
        AddRenderers(HeroSkin.mesh, CharacterRenderer.Type.Outfit);
        AddRenderers(HeroSkin.hatVisuals, CharacterRenderer.Type.Outfit);
        foreach ((_, Model? carried) in HeroSkin.staticPickableVisuals)
            AddRenderers(carried, CharacterRenderer.Type.Weapons);
        if (Ragdoll.Exists())
        {
            Ragdoll.Outfit = CharacterHeroSkin.Install(
                hero.skinId,
                hero.vanityItemId,
                assets,
                hat,
                Ragdoll.Object,
                false
            );
            AddRenderers(Ragdoll, CharacterRenderer.Type.Ragdoll);
        }
        // There it goes on while this character is switched off.
        BattleManager.Instance.Run(SetupMaterials());
    }

    private void AddRenderers(Component? root, CharacterRenderer.Type type)
    {
        if (root.Exists())
            AddRenderers(root.Object, type);
    }

    private void AddRenderers(SceneObject root, CharacterRenderer.Type type)
    {
        List<Model> found = [];
        root.GetAll(found, Search.Below, true);
        foreach (Model model in found)
            _renderers.Add(new(type, model));
    }

    private static TeamId FriendlyTeam =>
        SpectatorManager.GetFriendlyTeam(BattleManager.Instance.OrNull()?.LocalCharacter);

    private IEnumerator<Wait> SetupMaterials()
    {
        while (FriendlyTeam == TeamId.NONE)
            yield return Wait.Frame;
        if (!this.Exists())
            yield break;
        bool isLocal = _c.battleLogic.isLocal;
        bool isEnemy = _c.GetTeamId() != FriendlyTeam;
        foreach (SceneObject weapon in WeaponSkins)
            if (weapon.Exists())
                AddRenderers(weapon, CharacterRenderer.Type.Weapons);
        if (_footRing.Exists())
        {
            if (isLocal && _ownFootRing != null)
                _footRing.Mesh = _ownFootRing;
            TakeSideColor(_footRing, !isEnemy);
            // It shows through walls, as he does, and through the people around him.
            if (isLocal)
            {
                SetupLocal(new(CharacterRenderer.Type.Outfit, _footRing));
                foreach (Material material in _footRing.Materials)
                    material.Set(Material.ShowsThroughAllId, true);
            }
        }
        foreach (CharacterRenderer renderer in _renderers)
        {
            if (renderer.renderer.Object.Name.Contains("shadowcaster", StringComparison.OrdinalIgnoreCase))
                continue;
            if (renderer.type != CharacterRenderer.Type.Weapons)
                TakeSideColor(renderer.renderer, !isEnemy);
            if (renderer.type == CharacterRenderer.Type.Ragdoll)
                Darken(renderer.renderer);
            if (isLocal)
                SetupLocal(renderer);
            else if (isEnemy && renderer.type != CharacterRenderer.Type.Ragdoll)
                SetupEnemy(renderer);
        }
        BattleManager.Instance.Run(ImmuneIndication());
        if (isLocal && LocalSettings.Instance.ShowInGameInterface)
            BattleManager.Instance.Run(SilhouetteUpdate());
    }

    /// <summary>
    /// The team parts of a look and the ring tell friend from foe. Everything else keeps its own colours, also a hat
    /// that has only one material.
    /// </summary>
    private static void TakeSideColor(Model model, bool isAlly)
    {
        if (CharacterHeroSkin.TeamPartOf(model) is not (>= 0 and var part))
            return;
        Material[] materials = [.. model.SharedMaterials];
        Color color = ScenePaletteConfig.Instance.GetMainColorSet().DefaultColors.GetEnemyOrAllyColor(isAlly);
        materials[part] = materials[part].Copy();
        materials[part].Color = color;
        materials[part].Set(Material.SecondColorId, color);
        model.SharedMaterials = materials;
    }

    private void Darken(Model model) => model.SharedMaterials = Array.ConvertAll(model.SharedMaterials, own =>
        {
            Material dark = own.Copy();
            dark.Color *= _fallenTint;
            return dark;
        });

    private void SetupLocal(CharacterRenderer renderer)
    {
        bool isWeapon = renderer.type == CharacterRenderer.Type.Weapons;
        Material? source = isWeapon ? _silhouetterWeaponMaterial : _silhouetteMaterial;
        if (LocalSettings.Instance.ShowInGameInterface && source != null)
            renderer.renderer.Materials = CreateMaterials(renderer, source);
        (renderer.type == CharacterRenderer.Type.Ragdoll ? _ragdollMaterials : _aliveMaterials).AddRange(
            renderer.renderer.Materials
        );
    }

    private void SetupEnemy(CharacterRenderer renderer)
    {
        bool isWeapon = renderer.type == CharacterRenderer.Type.Weapons;
        Material[] basic = CreateMaterials(renderer, null);
        Material[] outline = CreateMaterials(
            renderer,
            isWeapon ? _enemyWeaponOutlineMaterial : _enemyOutlineMaterial
        );
        foreach (Material material in outline)
        {
            material.Set(Amount, 0f);
            if (isWeapon)
                material.Set(VertexColorForce, 0f);
        }
        renderer.renderer.Materials = basic;
        _enemyMaterials.Add(new(renderer, basic, outline));
    }

    /// <summary>The paint of a weapon lies on materials of its own.</summary>
    private static Material[] GetLook(CharacterRenderer renderer) =>
        renderer.type == CharacterRenderer.Type.Weapons
            ? renderer.renderer.Materials
            : renderer.renderer.SharedMaterials;

    /// <summary>Copies of a source, or of the renderer's own, that keep the renderer's colours and textures.</summary>
    private static Material[] CreateMaterials(CharacterRenderer renderer, Material? source) =>
        Array.ConvertAll(GetLook(renderer), own =>
        {
            Material made = (source ?? own).Copy();
            if (made.Has(OutlineColor))
                made.Set(OutlineColor, ScenePaletteConfig.Instance.CharacterOutlineColor);
            if (source == null)
                return made;
            made.Color = own.Color;
            made.Emission = own.Emission;
            made.Texture = own.Texture;
            if (renderer.type == CharacterRenderer.Type.Weapons && own.Has(SkinTex))
            {
                Texture? skin = own.Get<Texture>(SkinTex);
                made.Set(SkinTex, skin);
                made.Set(Skintile, own.Texture == skin ? 1f : 5f);
            }
            return made;
        });

    private void UpdateEnemyOutlineMaterials()
    {
        float dt = Clock.Delta;
        _enemyOutlineValue = Math.Max(0, _enemyOutlineValue - _enemyOutlineExtrusionSpeed * dt);
        if (_enemyOutlineValue > 0 != _isEnemyOutlineMaterialsActive)
        {
            _isEnemyOutlineMaterialsActive = !_isEnemyOutlineMaterialsActive;
            foreach (EnemyMaterial enemy in _enemyMaterials)
                if (enemy.renderer.renderer.Exists())
                    enemy.renderer.renderer.Materials = _isEnemyOutlineMaterialsActive
                        ? enemy.outline
                        : enemy.basic;
        }
        if (_isEnemyOutlineMaterialsActive)
            foreach (EnemyMaterial enemy in _enemyMaterials)
            {
                bool isWeapon = enemy.renderer.type == CharacterRenderer.Type.Weapons;
                foreach (Material material in enemy.outline)
                    material.Set(Amount, _enemyOutlineValue * (isWeapon ? _enemyOutlineWeaponMult : 1));
            }
        if (!_c.battleLogic.isLocal || !LocalSettings.Instance.ShowInGameInterface)
            return;
        if (_c.aim.OrNull()?.sync.aimTarget.OrNull()?.Object.Get<Character>()?.visual.OrNull() is { } aimed)
            aimed._enemyOutlineValue = Math.Min(
                aimed._enemyOutlineExtrusionAmount,
                aimed._enemyOutlineValue + aimed._enemyOutlineExtrusionSpeed * 2 * dt
            );
    }

    private IEnumerator<Wait> SilhouetteUpdate()
    {
        while (this.Exists())
        {
            bool isHidden = _c.IsDead || _c.controllable.OrNull()?.sync.controllable.Exists() == true;
            _aliveSilhouetteValue = Math.Clamp(
                _aliveSilhouetteValue
                    + (
                        isHidden ? Clock.Delta / _silhouetteDisableTime : -Clock.Delta / _silhouetteEnableTime
                    ),
                0,
                1
            );
            _ragdollSilhouetteValue = Math.Min(
                1,
                _ragdollSilhouetteValue + Clock.Delta / _silhouetteDisableTime
            );
            foreach (Material material in _aliveMaterials)
                material.Set(SihlouetteClipParam, _aliveSilhouetteValue);
            foreach (Material material in _ragdollMaterials)
                material.Set(SihlouetteClipParam, _ragdollSilhouetteValue);
            yield return Wait.Frame;
        }
    }

    /// <summary>Who cannot be hurt blinks.</summary>
    private IEnumerator<Wait> ImmuneIndication()
    {
        while (this.Exists())
        {
            if (HeroSkin?.mesh is not { } body || !body.Exists())
            {
                yield return Wait.Frame;
                continue;
            }
            if (!_c.IsDead)
            {
                _immunityCache = _c.Health.IsImmune();
                SetVisualsActive(!_immunityCache || !body.IsEnabled);
            }
            else if (!body.IsEnabled)
                SetVisualsActive(true);
            yield return Wait.Seconds(BlinkSeconds);
        }
    }
}

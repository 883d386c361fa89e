/*
 * Installs the character's skin and prepares the materials of its renderers. InstallSkin starts
 * ClientInitSkin, which gets the assets, installs them on the character and the ragdoll, and
 * collects the models in _renderers. SetupMaterials then waits for the friendly team and fills the
 * material lists: the alive and ragdoll lists for the local character, _enemyMaterials for an
 * enemy. After that, SilhouetteUpdate, UpdateEnemyOutlineMaterials and ImmuneIndication only
 * animate what has been prepared, so _renderers must be complete before SetupMaterials goes
 * through it.
 */
namespace Game.CharacterLogic;

// The materials of a character, which depend on the local player: team colours, silhouettes behind walls, outlines.
public sealed partial class VisualLogic
{
    /// <summary>
    /// The type decides the treatment: weapons get no team colour, and ragdolls are darkened and
    /// keep their silhouette apart from that of the living character.
    /// </summary>
    private readonly record struct CharacterRenderer(CharacterRenderer.Type type, Model renderer)
    {
        public enum Type
        {
            Outfit,
            Ragdoll,
            Weapons,
        }
    }

    /// <summary>
    /// Both sets are made in advance, so that showing or hiding the outline only means assigning
    /// the other array.
    /// </summary>
    private readonly record struct EnemyMaterial(
        CharacterRenderer renderer,
        Material[] basic,
        Material[] outline
    );

    private const float BlinkSeconds = 0.2f;
    private const float HatTimeout = 10;

    private readonly List<CharacterRenderer> _renderers = [];

    /// <summary>Materials of the local player's character, by which he is visible through walls.</summary>
    private readonly List<Material> _aliveMaterials = [],
        _ragdollMaterials = [];

    /// <summary>Materials of an enemy, with and without an outline.</summary>
    private readonly List<EnemyMaterial> _enemyMaterials = [];
    /// <summary>
    /// From 0, where the silhouette shows, to 1, where it is clipped away.
    /// </summary>
    private float _aliveSilhouetteValue;
    private float _ragdollSilhouetteValue;
    private float _enemyOutlineValue;
    /// <summary>
    /// Tells which of the two material sets is assigned, so that they are swapped only when the
    /// outline value leaves or reaches 0.
    /// </summary>
    private bool _isEnemyOutlineMaterialsActive;
    private bool _immunityCache;

    /// <summary>Installs the skin when the character or his dead body is visible for the first time.</summary>
    private void InstallSkin()
    {
        if (_hasBegunToInstallSkin)
            return;
        // Set before the loading starts, because that can take many frames and a second call in
        // the meantime would install the skin twice.
        _hasBegunToInstallSkin = true;
        // Run by the battle manager, so that it continues while this character is inactive.
        BattleManager.Instance.Run(ClientInitSkin());
    }

    /// <summary>Uses the assets that were loaded for the match, and loads others if necessary.</summary>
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
            // The callback sets the captured variable. Unlike the wait for the hat, this one has
            // no time limit.
            while (assets == null)
                yield return Wait.Frame;
        }
        HatAssetsLoaded? hat = session.GetHatAssetForBattle(hero.vanityItemId);
        if (hat == null && VanitySkinsConfig.Instance.GetHat(hero.vanityItemId) is { } worn)
        {
            manager.LoadHatAsset(context, worn.assets, loaded => hat = loaded);
            // If the hat can't be loaded, the character appears without it.
            for (double end = Clock.Real + HatTimeout; hat == null && Clock.Real < end; )
                yield return Wait.Frame;
        }
        // The character may have been destroyed during the waits, and the battle manager would
        // still continue this routine.
        if (!this.Exists())
            yield break;
        HeroSkin = CharacterHeroSkin.Install(hero.skinId, hero.vanityItemId, assets, hat, Object, false);
        ShowWeaponsAndRing(true, true);
        AddRenderers(HeroSkin.mesh, CharacterRenderer.Type.Outfit);
        AddRenderers(HeroSkin.hatVisuals, CharacterRenderer.Type.Outfit);
        // Carried items count as weapons, so they get no team colour and use the weapon variants
        // of the silhouette and outline materials.
        foreach ((_, Model? carried) in HeroSkin.staticPickableVisuals)
            AddRenderers(carried, CharacterRenderer.Type.Weapons);
        // The ragdoll is a separate object and needs its own copy of the skin. Its models get
        // their own type, because its silhouette fades independently.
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
        // Comes last, because SetupMaterials goes through _renderers only once and would miss
        // models that are added later.
        BattleManager.Instance.Run(SetupMaterials());
    }

    /// <summary>
    /// A missing part, such as a hat that wasn't loaded, adds nothing.
    /// </summary>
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
        // Until the friendly team is known, a character with a team would be taken for an enemy.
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
            ApplyTeamColor(_footRing, !isEnemy);
            // The ring of the local player's character is visible through walls, like he is, and also through other
            // characters.
            if (isLocal)
            {
                SetupLocal(new(CharacterRenderer.Type.Outfit, _footRing));
                // Has to follow SetupLocal, which can replace the ring's materials. A value set
                // earlier would stay on the old ones.
                foreach (Material material in _footRing.Materials)
                    material.Set(Material.ShowsThroughAllId, true);
            }
        }
        foreach (CharacterRenderer renderer in _renderers)
        {
            if (renderer.renderer.Object.Name.Contains("shadowcaster", StringComparison.OrdinalIgnoreCase))
                continue;
            // Team colour and darkening come before SetupLocal and SetupEnemy, since those copy
            // the colours that the renderer has at that moment.
            if (renderer.type != CharacterRenderer.Type.Weapons)
                ApplyTeamColor(renderer.renderer, !isEnemy);
            if (renderer.type == CharacterRenderer.Type.Ragdoll)
                Darken(renderer.renderer);
            // Allies other than the local character need nothing more. An enemy's ragdoll gets no
            // outline.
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
    /// Colours the ring and the parts of the skin that show the team. All other materials keep their colours.
    /// </summary>
    private static void ApplyTeamColor(Model model, bool isAlly)
    {
        // A negative index means that the model has no part for the team colour, and it is left as
        // it is.
        if (CharacterHeroSkin.GetTeamMaterialIndex(model) is not (>= 0 and var part))
            return;
        Material[] materials = [.. model.SharedMaterials];
        Color color = ScenePaletteConfig.Instance.GetMainColorSet().DefaultColors.GetEnemyOrAllyColor(isAlly);
        // Only this part is copied. Other models can share the material, and colouring it directly
        // would colour them too.
        materials[part] = materials[part].Copy();
        materials[part].Color = color;
        materials[part].Set(Material.SecondColorId, color);
        model.SharedMaterials = materials;
    }

    /// <summary>
    /// Works on copies, so that other users of the shared materials stay bright. The tint is
    /// multiplied into the present colour, including the team colour: 0.8 with a tint of 0.5 gives
    /// 0.4.
    /// </summary>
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
        // Without the interface or a source material, the model keeps its own materials. They are
        // listed either way, and reading them after the assignment puts the ones in use into the
        // list.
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
            // The outline starts without thickness, so nothing jumps when this set is assigned.
            // UpdateEnemyOutlineMaterials then sets the amount in each update.
            material.Set(Amount, 0f);
            if (isWeapon)
                material.Set(VertexColorForce, 0f);
        }
        renderer.renderer.Materials = basic;
        _enemyMaterials.Add(new(renderer, basic, outline));
    }

    /// <summary>
    /// Weapons have materials of their own, because they show the weapon's skin. Others share theirs.
    /// </summary>
    private static Material[] GetMaterials(CharacterRenderer renderer) =>
        renderer.type == CharacterRenderer.Type.Weapons
            ? renderer.renderer.Materials
            : renderer.renderer.SharedMaterials;

    /// <summary>
    /// Copies <paramref name="source"/> for each material of a renderer, and takes over its colours and textures.
    /// Without a source, copies the renderer's own materials.
    /// </summary>
    private static Material[] CreateMaterials(CharacterRenderer renderer, Material? source) =>
        Array.ConvertAll(GetMaterials(renderer), own =>
        {
            Material made = (source ?? own).Copy();
            if (made.Has(OutlineColor))
                made.Set(OutlineColor, ScenePaletteConfig.Instance.CharacterOutlineColor);
            // A copy of the renderer's own material already has the right colours and textures.
            if (source == null)
                return made;
            made.Color = own.Color;
            made.Emission = own.Emission;
            made.Texture = own.Texture;
            // A weapon's skin texture is separate from the main texture and would be lost with a
            // foreign source material.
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
        // The comparison with 0 is evaluated first, so this block runs only when the outline
        // appears or disappears, not in each update.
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
        // Only the local player's character raises the outline of others, so other characters'
        // aiming highlights nobody.
        if (!_c.battleLogic.isLocal || !LocalSettings.Instance.ShowInGameInterface)
            return;
        // The target lowers its own value by speed * dt in its own update, so adding twice that
        // makes it rise as fast as it later falls. With a speed of 0.5 and a dt of 0.02, that is
        // +0.02 - 0.01 = +0.01. An ally's value rises as well, but without entries in
        // _enemyMaterials nothing is shown.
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
            // Dividing the frame time by a duration gives the share for this frame: 0.02 / 0.5 =
            // 0.04, so the full change takes 0.5 seconds. Hiding and showing have separate
            // durations.
            _aliveSilhouetteValue = Math.Clamp(
                _aliveSilhouetteValue
                    + (
                        isHidden ? Clock.Delta / _silhouetteDisableTime : -Clock.Delta / _silhouetteEnableTime
                    ),
                0,
                1
            );
            // This loop only raises the value, so the body's silhouette fades out and isn't
            // brought back here.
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

    /// <summary>Makes the character blink while he can't be hurt.</summary>
    private IEnumerator<Wait> ImmuneIndication()
    {
        while (this.Exists())
        {
            // The skin is installed over several frames and can also be destroyed, so both null
            // and a destroyed mesh are skipped. The next check comes after one frame, not after a
            // blink.
            if (HeroSkin?.mesh is not { } body || !body.Exists())
            {
                yield return Wait.Frame;
                continue;
            }
            // While immune, each pass inverts the visibility, so a full blink takes 0.4 seconds.
            // Without immunity the result is always visible, which also ends a blink in its hidden
            // half. A character who dies in that half is shown again by the other branch.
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

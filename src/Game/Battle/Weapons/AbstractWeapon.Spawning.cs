/*
 * Builds weapons for characters, each with its own melee weapon, and prepares those placed in a
 * level. Spawn clones the catalogue template, takes network ids from the caller's running counter,
 * calls itself for the melee weapon, then adds model, skin and ammunition before OnSpawn. Outside
 * a server, OnWake also creates the muzzle flashes that ShowMuzzleFlash plays later. Shots arrive
 * through _trigger, and GetOwner tells HandleShotTrigger who fired.
 */
using KNet;

namespace Game;

// How a weapon is created for a battle.
public abstract partial class AbstractWeapon
{
    private static readonly int SkinTexture = Material.Id("_SkinTex");

    private NetworkIdentity? _networkIdentity;
    /// <summary>
    /// The character given by Spawn or SetOwner. While it is missing, GetOwner falls back to the
    /// occupant of the mount.
    /// </summary>
    private Character? _triggerListener;
    private bool _isSubscribedToTrigger;
    /// <summary>
    /// Null on a server, when the player has switched muzzle flashes off, or when the weapon has no
    /// such template. ShowMuzzleFlash treats null as nothing to emit.
    /// </summary>
    private ParticlesEmitter[]? _muzzleFlashEmitters,
        _localCharacterMuzzleFlashEmitters,
        _superShotMuzzleFlashEmitters,
        _superShotLocalCharacterMuzzleFlashEmitters;

    /// <summary>Creates a weapon for a character. Its objects get the next free network ids.</summary>
    /// <param name="upgradesData">The catalogue entry whose levels apply; null for the weapon's own.</param>
    /// <param name="attached">Whether this is the melee attack that belongs to another weapon.</param>
    public static AbstractWeapon? Spawn(
        object requester,
        Character owner,
        AbstractAbility? abilityOwner,
        WeaponId id,
        int upgradeLevel,
        WeaponSkinId skinId,
        ref int networkId,
        List<SceneObject> skins,
        WeaponData? upgradesData,
        bool attached
    )
    {
        // An id of 0 means no weapon. This also ends the recursion below, for a weapon without a
        // melee weapon.
        if (id.value == 0)
            return null;
        if (GameDataConfig.Instance.GetWeapon(id) is not { asset: { } template } data)
        {
            Logger.LogError($"AbstractWeapon.Spawn Cannot find weapon data for weapon {id.GetName()}");
            return null;
        }
        bool isRecorded = owner.NetworkIdentity.recordStatus != RecordStatus.None;
        AbstractWeapon weapon = template.Clone(isRecorded ? owner.Object.Parent : null);
        weapon.Class = data.classType;
        weapon.Object.IsActive = true;
        weapon.DetachSettings();
        weapon.SubscribeToTrigger();
        weapon._triggerListener = owner;
        // The records are looked up by the id that the next step assigns, so this must come before
        // the counter moves on.
        if (isRecorded)
            weapon.NetworkIdentity.TakeRecords(owner.NetworkIdentity, networkId);
        weapon.NetworkIdentity.objectId = networkId++;
        NetworkEnviroment.World.RegisterObject(weapon.Object);

        // The melee weapon takes its ids between this weapon's own and its reserved ones, as
        // FirstReservedId expects. With the counter at 10, no reserved ids for the melee weapon
        // and 3 for this one, the weapon gets 10, the melee weapon 11 and the reserved ids are 12
        // to 14, so the caller continues at 15. It receives this weapon's entry as its source of
        // upgrades.
        weapon.MeleeWeapon = Spawn(
            requester,
            owner,
            abilityOwner,
            weapon._meleeWeaponId,
            upgradeLevel,
            skinId,
            ref networkId,
            skins,
            data,
            true
        );
        // The model must be added before the skin, because ApplySkin only reaches models that are
        // already below the weapon.
        weapon.AddModel(requester, data.geometryId, skins);
        if (!NetworkEnviroment.IsServer)
            weapon.ApplySkin(skinId);

        // Unlimited ammunition (-1) must not be scaled: half of -1 would be cut to 0, an empty
        // clip. Fractions are dropped, so 30 rounds times 1.25 give 37.
        if (weapon._clipCapacity != -1)
            weapon._clipCapacity = (int)(owner.modificators.ClipCapacityMult * weapon._clipCapacity);
        weapon.syncData.clipCapacity = weapon._clipCapacity;
        weapon.OnSpawn(owner, abilityOwner, upgradesData ?? data, upgradeLevel, attached);
        networkId += weapon.NetworkIdentity.reservedIdsCount;
        return weapon;
    }

    /// <summary>Initializes a weapon that is part of a level.</summary>
    public virtual void SetupWeapon(WeaponId id)
    {
        // An id that isn't in the catalogue leaves the default class instead of failing.
        Class = GameDataConfig.Instance.GetWeapon(id)?.classType ?? default;
        Object.IsActive = true;
        SubscribeToTrigger();
    }

    /// <summary>Called when the weapon has been created for a character.</summary>
    public virtual void OnSpawn(
        Character owner,
        AbstractAbility? abilityOwner,
        WeaponData? data,
        int upgradeLevel,
        bool attached
    ) => _fireExplosion.OrNull()?.OnSpawn(abilityOwner, false);

    public void SetOwner(Character? owner) => _triggerListener = owner;

    /// <summary>Clients know a gunner only by his seat.</summary>
    public Character? GetOwner() => _triggerListener.OrNull() ?? Mount.OrNull()?.FindOccupant();

    /// <summary>The power of a weapon at a level, which is the sum of what all levels up to it add.</summary>
    public static int GetPowerModifierSumFromUpgrades(WeaponData data, int upgradeLevel, bool attached)
    {
        int sum = 0;
        // Level 3 adds entries 0 to 2. A level above the number of upgrades adds them all, and
        // level 0 gives 0.
        for (int i = 0; i < Math.Min(upgradeLevel, data.upgrades.Length); i++)
            sum += attached ? data.upgrades[i].attachedWeaponPowerModifier : data.upgrades[i].powerModifier;
        return sum;
    }

    protected override void OnWake()
    {
        base.OnWake();
        syncData.clipCapacity = _clipCapacity;
        // A server shows no flashes and gets its trigger subscription from Spawn or SetupWeapon
        // instead.
        if (NetworkEnviroment.IsServer)
            return;
        if (LocalSettings.Instance.ShowMuzzleFlash)
        {
            _superShotMuzzleFlashEmitters = MakeFlash(_superShotMuzzleFlashTemplate);
            _superShotLocalCharacterMuzzleFlashEmitters = MakeFlash(
                _superShotLocalCharacterMuzzleFlashTemplate
            );
            _muzzleFlashEmitters = MakeFlash(_muzzleFlashTemplate);
            _localCharacterMuzzleFlashEmitters = MakeFlash(_localCharacterMuzzleFlashTemplate);
        }
        SubscribeToTrigger();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Pause(_muzzleFlashEmitters);
        Pause(_localCharacterMuzzleFlashEmitters);
        Pause(_superShotMuzzleFlashEmitters);
        Pause(_superShotLocalCharacterMuzzleFlashEmitters);

        static void Pause(ParticlesEmitter[]? flash)
        {
            foreach (ParticlesEmitter emitter in flash ?? [])
                emitter.Pause();
        }
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // A detached settings root is no longer below the weapon and wouldn't disappear with it.
        // One that still has a parent is left to that parent.
        if (_settingsRoot.Exists() && _settingsRoot.Parent == null)
            _settingsRoot.Destroy();
    }

    /// <summary>
    /// The cones in the settings are placed at the owner's eyes, so they must not move with the weapon.
    /// </summary>
    private void DetachSettings()
    {
        if (_settingsRoot.Exists())
        {
            _settingsRoot.SetParent(null, true);
            _settingsRoot.Name = Object.Name + _settingsRoot.Name;
        }
    }

    private void SubscribeToTrigger()
    {
        // OnWake, Spawn and SetupWeapon can all reach this for the same weapon. A second
        // subscription would handle every shot twice.
        if (_isSubscribedToTrigger || !_trigger.Exists())
            return;
        _isSubscribedToTrigger = true;
        _trigger.OnTrigger += HandleShotTrigger;
    }

    private void AddModel(object requester, WeaponGeometryId id, List<SceneObject> skins)
    {
        // Without a battle or a geometry for this id the weapon stays without a model, and nothing
        // is added to the caller's list.
        if (
            BattleManager.Instance.OrNull()?.GetWeaponGeometryForBattle(requester, id)
            is not { GeometryTemplate: { } template }
        )
            return;
        SceneObject model = SceneObjectUtils.Instantiate(template, Object);
        model.Get<WeaponGeometry>()?.Init(this);
        model.Get<AbilityWeaponCountIndicator>()?.Weapon = this;
        skins.Add(model);
    }

    private void ApplySkin(WeaponSkinId id)
    {
        // Without a skin texture, each model falls back to the texture of its own first shared
        // material.
        Texture? skin = GameDataConfig.Instance.GetWeaponSkin(id)?.Sprite?.Texture;
        List<Model> models = [];
        Object.GetAll(models, Search.Below, true);
        foreach (Model model in models)
            // Models without a texture keep their shared materials.
            if ((skin ?? model.SharedMaterials.FirstOrDefault()?.Texture) is { } texture)
                foreach (Material own in model.Materials)
                    own.Set(SkinTexture, texture);
    }

    private ParticlesEmitter[]? MakeFlash(SceneObject? template)
    {
        // Null, not an empty array, marks a missing template: ShowMuzzleFlash replaces the local
        // player's flash by the general one only when the local array is null.
        if (!template.Exists())
            return null;
        List<ParticlesEmitter> emitters = [];
        SceneObjectUtils
            .Instantiate(template, _muzzleFlashRoot ?? Object)
            .GetAll(emitters, Search.Below, true);
        return [.. emitters];
    }
}

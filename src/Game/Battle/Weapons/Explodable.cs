/*
 * Sets off an explosion at the object's position: Explode calls Init, moves the object, then runs
 * damage, force, buffs, the lasting area and at last the local effects. The move comes before
 * these steps because they compute their centres from the object. Damage and force each search
 * with Find and hand the borrowed buffers back through Return, so a nested explosion gets its own.
 * Init makes the effect instances once, and later explosions hide and show them again. The
 * Override methods and property setters change the values that the next explosion reads.
 */
using KNet;

namespace Game;

/// <summary>An explosion: gives damage, force and buffs to everything around, and shows the effects.</summary>
public class Explodable : Component
{
    [Authored]
    private DamageType _damageType = DamageType.FragGrenade;

    [Authored]
    private bool _friendlyFire;

    [Authored]
    private bool _ownerDamage = true;

    [Authored]
    private int _damage;

    [Authored]
    private bool _fromGroundEffect;

    [Authored]
    private bool _useSpecialDamageForVehicles;

    [Authored]
    private int _damageForVehicles;

    [Authored]
    private float _force;

    /// <summary>
    /// In the object's local space; damage and force are reckoned from this point. _castCenter,
    /// also local, only places the search.
    /// </summary>
    [Authored]
    private Vector3 _explosionCenter;

    /// <summary>
    /// Passed on with each hit, and can scale the effect; the search itself uses _castRadius. Zero
    /// turns off damage and force, but not buffs or effects.
    /// </summary>
    [Authored]
    private float _radius;

    [Authored]
    private AuraBuffSettings _buffsToApply;

    [Authored]
    private bool _dontClearBuffs;

    [Authored]
    private LayerMask _mask = LayerMask.All;

    [Authored]
    private int _minDamage;

    [Authored]
    private int _persentDamage;

    [Authored]
    private SceneObject? _explosionEffectTemplate;

    [Authored]
    private SceneObject? _explosionDecalTemplate;

    [Authored]
    private LayerMask _decalsLayerMask;

    [Authored]
    private float _rayStartOffset = 0.2f;

    [Authored]
    private float _rayLength = 0.5f;

    [Authored]
    private bool _skipArmorWhileDamaging;

    [Authored]
    public bool ScaleEffectWithRadius;

    [Authored]
    private SceneObject? _logicEffectTemplate;

    [Authored]
    private float _cameraShakePower = 1;

    [Authored]
    private AudioClipPlayer? _audioPlayer;

    [Authored]
    private Vector3 _castCenter;

    [Authored]
    private float _castRadius;

    /// <summary>
    /// Free buffers for search results. One explosion can cause another, for example of a barrel, while its own results
    /// are still in use.
    /// </summary>
    private static readonly Stack<SearchBuffers> FreeBuffers = new();

    private Collider? _triggeredByCollider;
    /// <summary>
    /// Decided when the collider is set. While true, DealDamage skips every other collider; force
    /// and buffs ignore it.
    /// </summary>
    private bool _dealDamageOnlyToTriggerSource;
    private SceneObject? _visualEffectInstance;
    private SceneObject? _logicEffectInstance;
    private SceneObject? _decalInsntance;
    private GasGrenadePoison? _poison;
    private AbstractAbility? _abilityOwner;

    private sealed class SearchBuffers
    {
        public readonly Collider[] Colliders = new Collider[2048];
        public readonly HashSet<object> Used = new(100);
    }

    public DamageType DamageType
    {
        get => _damageType;
        set => _damageType = value;
    }
    public int Damage
    {
        get => _damage;
        set => _damage = value;
    }
    public int DamageForVehicles => _damageForVehicles;
    public float Force => _force;
    public float Radius
    {
        get => _radius;
        set => _radius = value;
    }
    public float CastRadius
    {
        get => _castRadius;
        set => _castRadius = value;
    }
    /// <summary>
    /// Returned by reference, so callers can change the stored settings themselves and not a copy.
    /// </summary>
    public ref AuraBuffSettings BuffsToApply => ref _buffsToApply;
    public bool IsInited { get; private set; }

    /// <summary>The radius of the damaging area that the explosion leaves, in metres; 0 if it leaves none.</summary>
    public float LogicEffectRadius => _logicEffectTemplate?.GetBelow<Sphere>(true)?.Radius ?? 0;

    /// <summary>How long the area left by the explosion lasts, in seconds.</summary>
    public float LogicEffectDuration => _logicEffectTemplate?.GetBelow<DisableOnFinish>(true)?.LifeTime ?? 0;

    /// <summary>Explodes at a position. Effects and sounds are skipped on a dedicated server.</summary>
    /// <param name="owner">The character who caused the explosion; null for hazards of the level.</param>
    public void Explode(Vector3 position, Quaternion rotation, Character? owner)
    {
        // Turns an owner that no longer exists into a plain null, so the later steps can use
        // simple null checks.
        owner = owner.OrNull();
        Init();
        Object.Position = position;
        Object.Rotation = rotation;
        DealDamage(owner);
        DealForce(owner);
        ApplyBuffs(owner);
        ShowDamagingArea(position, owner);
        if (!NetworkEnviroment.IsClientOrOffline)
            return;
        ShowEffect(position, rotation);
        ShowDecal();
        UIManager.Instance.OrNull()?.ShakeCamera(position, _cameraShakePower);
        HapticsConfig.Instance.PlayExplosionHapticEffect(position);
        _audioPlayer.OrNull()?.Play();
    }

    /// <summary>Called by events of animations and scenes.</summary>
    public void Exploded() => Explode(Object.Position, Quaternion.Identity, null);

    /// <summary>The first call creates the effects. Later calls hide those of the last explosion.</summary>
    public void Init()
    {
        if (!IsInited)
        {
            IsInited = true;
            if (NetworkEnviroment.IsClientOrOffline)
            {
                _visualEffectInstance = Make(_explosionEffectTemplate);
                _decalInsntance = Make(_explosionDecalTemplate);
            }
            // Made on a server too, because GasGrenadePoison handles trigger events only where the
            // game isn't a client.
            _logicEffectInstance = Make(_logicEffectTemplate);
            _poison = _logicEffectInstance?.GetBelow<GasGrenadePoison>(true);
            return;
        }
        Hide(_visualEffectInstance);
        Hide(_logicEffectInstance);
        Hide(_decalInsntance);

        static SceneObject? Make(SceneObject? template) =>
            template.Exists() ? SceneObjectUtils.Instantiate(template, null, false) : null;

        static void Hide(SceneObject? instance)
        {
            if (instance.Exists())
                instance.IsActive = false;
        }
    }

    public void OnSpawn(AbstractAbility? abilityOwner, bool isMissile) => _abilityOwner = abilityOwner;

    /// <summary>If set, the explosion damages only this collider.</summary>
    public void DamageOnlySpecifiedCollider(Collider? collider) =>
        (_triggeredByCollider, _dealDamageOnlyToTriggerSource) = (collider, collider != null);

    public void OverrideDamageParameters(int damage, int force, DamageType damageType) =>
        (_damage, _force, _damageType) = (damage, force, damageType);

    public void OverrideDamageParametersExt(int damage, int damageForVehicles)
    {
        _damage = damage;
        _damageForVehicles = damageForVehicles;
        // Only ever turns the flag on: a later call with 0 for vehicles stores the 0 but leaves
        // the flag set.
        _useSpecialDamageForVehicles |= damageForVehicles > 0;
    }

    public void OverrideDamageByMissileWeaponSettings(MissileWeapon.MissileDamageSettings settings)
    {
        // The casts cut off the fraction, so 99.9 becomes 99.
        _damage = (int)settings.Damage;
        // Sets both radii, so that the search reaches as far as the damage does.
        _radius = _castRadius = settings.CastRadius;
        _damageForVehicles = (int)settings.VehiclesDamage;
    }

    protected override void OnDestroyed()
    {
        // The instances were made without a parent, so they wouldn't go away together with this
        // object.
        _visualEffectInstance.OrNull()?.Destroy();
        _logicEffectInstance.OrNull()?.Destroy();
        _decalInsntance.OrNull()?.Destroy();
    }

    private void DealDamage(Character? owner)
    {
        // Percentage damage can work alone, so only both damage values being 0 ends it here.
        // DealForce has no such network check.
        if (
            NetworkEnviroment.IsClient
            || owner != null && NetworkEnviroment.IsClientBehaviour(owner.NetworkIdentity)
            || _damage == 0 && _persentDamage == 0
            || _radius == 0
        )
            return;
        Vector3 centre = Object.ToWorld(_explosionCenter);
        ImpactDealer dealer = new(owner, null, _damageType);
        SearchBuffers buffers = Find(out int count);
        for (int i = 0; i < count; i++)
        {
            Collider collider = buffers.Colliders[i];
            if (_dealDamageOnlyToTriggerSource && collider != _triggeredByCollider)
                continue;
            if (collider.GetMaterial() is not { } material)
                continue;
            // Targets without a character are never protected. With _friendlyFire on and
            // _ownerDamage off, teammates are hurt and only the owner is spared.
            if (IsProtected(material.character.OrNull(), owner))
                continue;
            // The vehicle is looked up through the collider's body, so the collider itself needs
            // no link to it. Without the flag, vehicles take the ordinary _damage.
            bool isVehicle =
                _useSpecialDamageForVehicles && collider.Body?.GetMaterial()?.Vehicle.Exists() == true;
            material.HandleExplosionDamage(
                centre,
                isVehicle ? _damageForVehicles : _damage,
                _radius,
                buffers.Used,
                dealer,
                _skipArmorWhileDamaging,
                _minDamage,
                _persentDamage
            );
        }
        Return(buffers, count);
    }

    /// <summary>
    /// A character counts as his own friend, so his explosions only damage him if friendly fire is on.
    /// </summary>
    private bool IsProtected(Character? target, Character? owner) =>
        target != null && (!_friendlyFire && target.IsFriend(owner) || !_ownerDamage && target == owner);

    /// <summary>
    /// Pushes without asking IsProtected or the trigger limit, so friends, the owner and other
    /// colliders found are pushed as well. It searches anew, because DealDamage has already given
    /// its buffers back.
    /// </summary>
    private void DealForce(Character? owner)
    {
        if (_force == 0 || _radius == 0)
            return;
        Vector3 centre = Object.ToWorld(_explosionCenter);
        ImpactDealer dealer = new(owner, null, _damageType);
        SearchBuffers buffers = Find(out int count);
        for (int i = 0; i < count; i++)
            buffers
                .Colliders[i]
                .GetMaterial()
                ?.HandleExplosionForce(centre, _force, _radius, buffers.Used, dealer);
        Return(buffers, count);
    }

    private SearchBuffers Find(out int count)
    {
        // New buffers are only made when the stack is empty, as in the first explosion or in one
        // nested inside the loop of another. Afterwards they are kept for reuse.
        if (!FreeBuffers.TryPop(out SearchBuffers? buffers))
            buffers = new();
        Probe ball = Probe.Sphere(Object.ToWorld(_castCenter), _castRadius);
        // The cap keeps the callers' loops inside the array, should the search report more hits
        // than it holds.
        count = Math.Min(Physics.Overlap(ball, _mask, true, buffers.Colliders), buffers.Colliders.Length);
        return buffers;
    }

    private static void Return(SearchBuffers buffers, int count)
    {
        // Drops the references, so waiting buffers keep no colliders alive, and the next borrower
        // starts with an empty set. The caller must not use the buffers after this.
        Array.Clear(buffers.Colliders, 0, count);
        buffers.Used.Clear();
        FreeBuffers.Push(buffers);
    }

    /// <summary>
    /// Gives the buffs, and then removes them unless <see cref="_dontClearBuffs"/> is set: abilities add theirs for one
    /// explosion only.
    /// </summary>
    private void ApplyBuffs(Character? owner)
    {
        // Goes on if either list has an entry; a list that is null doesn't match the pattern and
        // counts as empty.
        if (
            NetworkEnviroment.IsClient
            || _buffsToApply is not ({ buffsToApply.Count: > 0 } or { buffsToApplyOverride.Count: > 0 })
        )
            return;
        AuraBuffCaster.ApplyBuffsInRadius(
            Object.Position,
            owner,
            owner?.GetTeamId() ?? TeamId.NONE,
            _buffsToApply
        );
        // Empties only buffsToApply; this step leaves buffsToApplyOverride as it is.
        if (!_dontClearBuffs)
            _buffsToApply.buffsToApply?.Clear();
    }

    private void ShowDamagingArea(Vector3 position, Character? owner)
    {
        if (!_logicEffectInstance.Exists())
            return;
        // Position and owner are set before the object becomes active, so the poison doesn't start
        // at the place of the last explosion or for its owner.
        _logicEffectInstance.Position = position;
        _logicEffectInstance.Rotation = Quaternion.Identity;
        if (_poison.Exists())
            _poison.Owner = owner;
        _logicEffectInstance.IsActive = true;
    }

    private void ShowEffect(Vector3 position, Quaternion rotation)
    {
        if (!_visualEffectInstance.Exists())
            return;
        const float deepest = 10;
        LayerMask ground = GameplayConfig.Instance.projectileWeaponRaycastLayer;
        // Drops the effect to the ground if there is some within 10 units: an explosion 4 above it
        // is shown on the ground, one 12 above it stays in the air.
        if (_fromGroundEffect && Physics.Ray(position, -Vector3.UnitY, deepest, ground, false, out Hit hit))
            position = hit.Point;
        _visualEffectInstance.Position = position;
        _visualEffectInstance.Rotation = rotation;
        // The radius is the scale on each axis, which fits a template built for a radius of 1.
        if (ScaleEffectWithRadius)
            _visualEffectInstance.LocalScale = new(_radius);
        _visualEffectInstance.IsActive = true;
    }

    private void ShowDecal()
    {
        if (!_decalInsntance.Exists())
            return;
        Vector3 up = Object.Up;
        // Starting a little above lets the ray hit ground that lies right at the object's
        // position. With the defaults 0.2 and 0.5 it reaches 0.3 below that position.
        Vector3 start = Object.Position + up * _rayStartOffset;
        if (!Physics.Ray(start, -up, _rayLength, _decalsLayerMask, false, out Hit hit))
            return;
        _decalInsntance.Position = hit.Point;
        _decalInsntance.Rotation = Ease.FromTo(Vector3.UnitZ, hit.Normal);
        _decalInsntance.IsActive = true;
    }
}

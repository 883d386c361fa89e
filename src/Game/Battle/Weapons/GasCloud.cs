/*
 * Runs the life of a gas cloud: OnSpawn sets it up switched off, Enable switches it on at a place,
 * and the fixed update ends it after _duration, unless BlowAway ends it early. _enabled says
 * whether the gas acts, and _effectState how its particles behave. The server or offline game
 * writes both to sync variables, and clients compare them in each late update and follow. OnSpawn
 * has to run first, since it collects the spheres and registers the events.
 */
using KNet;

namespace Game;

/// <summary>A gas cloud left by a grenade. Explosions can blow it away.</summary>
public sealed class GasCloud : FastBehaviour
{
    /// <summary>
    /// Passed through the sync variable as a number, so server and clients need the same order of
    /// values.
    /// </summary>
    public enum EffectState
    {
        Disabled,
        Enabled,
        ForceDisabled,
    }

    [Authored]
    private SyncTransformComponent? _syncTransformComponent;

    [Authored]
    private float _duration = 5;

    [Authored]
    private float _effectDisappearDuration = 1;

    [Authored]
    private SceneObject? _effectTemplate;

    [Authored]
    private SceneObject? _friendlyEffectTemplate;

    [Authored]
    private float _effectForceDisapperSpeedMult = 5;

    [Authored]
    private Sphere _radiusCollider = null!;

    [Authored]
    private ColliderMaterial? _forceDisableTrigger;

    [Authored]
    private GasGrenadePoison? _poison;

    [Authored]
    private SyncIntVarComponent? _syncIntVar;

    [Authored]
    private SyncBoolVarComponent? _syncBoolVar;

    public float Duration => _duration;
    public float Radius => _radiusCollider.Radius;
    public NetworkIdentity NetworkIdentity => _networkIdentity ??= Object.Get<NetworkIdentity>()!;

    /// <summary>
    /// Stays empty until MakeEffect has run; until then SetEffectState only records and sends the
    /// state.
    /// </summary>
    private readonly List<Emitter> _particleSystems = [];
    private readonly List<Sphere> _extents = [];
    private NetworkIdentity? _networkIdentity;
    private SceneObject? _effectRoot;
    private Character? _owner;
    private EffectState _effectState;
    private bool _enabled;
    private float _timer;

    /// <summary>
    /// Called when the cloud is created, together with its missile. It appears later, in <see cref="Enable"/>.
    /// </summary>
    public void OnSpawn(AbstractAbility? abilityOwner, Character owner)
    {
        if (!abilityOwner.Exists())
            return;
        _owner = owner;
        _effectRoot = new($"GasCloud({Object.Name})Effect");
        // Spheres with a hit material only detect explosions, so they keep their size when the cloud's radius changes.
        Object.GetAll(_extents, Search.Below, true);
        _extents.RemoveAll(static s => s.Object.Get<ColliderMaterial>().Exists());
        if (NetworkEnviroment.IsServerOrOffline)
        {
            // The timer runs only on the server or offline; clients learn of the end through the
            // sync variables.
            AddEvent(EventType.OnFixedUpdate);
            // If a relay is found, it passes the trigger events on, and this component doesn't
            // register for them itself.
            if (Object.GetBelow<OnTriggerStayEvent>(true) is { } relay)
                relay.callback = OnTriggerStayEvent;
            else
                AddEvent(EventType.OnTriggerStay);
            if (_forceDisableTrigger.Exists())
                _forceDisableTrigger.onForceDealed += BlowAway;
        }
        if (NetworkEnviroment.IsClientOrOffline)
        {
            BattleManager battle = BattleManager.Instance;
            // The effect depends on the local player's team, which is known when the game has started.
            if (battle.IsGameStarted)
                MakeEffect();
            else
                battle.OnGameStart += MakeEffect;
            AddEvent(EventType.OnLateUpdate);
        }
        // Comes after the spheres were collected, because SetCloudActive switches each of them
        // off. The ability then gets a cloud that is ready but inactive.
        SetEffectState(EffectState.Disabled);
        SetCloudActive(false);
        abilityOwner.OnSpawnGasCloud(owner, this);
    }

    /// <summary>Makes the cloud appear at a position.</summary>
    public void Enable(Vector3 position, Character? owner)
    {
        _timer = 0;
        SetCloudActive(true);
        SetEffectState(EffectState.Enabled);
        Object.Position = position;
        if (_poison.Exists())
            _poison.Owner = owner;
        _syncTransformComponent.OrNull()?.Teleport();
    }

    /// <summary>
    /// Reaches the extra spheres only once OnSpawn has collected them.
    /// </summary>
    public void OverrideDurationAndRadius(float duration, float radius)
    {
        _duration = duration;
        _radiusCollider.Radius = radius;
        foreach (Sphere extent in _extents)
            extent.Radius = radius;
    }

    /// <summary>Replaces duration, radius and buffs by those of an ability.</summary>
    public void OverrideData(MissileWeapon.GasCloudOverrideData data)
    {
        // The radius can only grow here, while the duration is simply replaced: a radius of 4
        // stays 4 with an override of 3 and becomes 6 with one of 6.
        OverrideDurationAndRadius(
            data.GasCloudOverrideDuration,
            MathF.Max(Radius, data.GasCloudOverrideRadius)
        );
        _poison.OrNull()?.OverrideBuffData(data.BuffData, data.GasCloudOverrideAbility);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // Removing a handler that was never added does nothing, so no check is needed for a game
        // that had already started.
        if (BattleManager.Instance.Exists())
            BattleManager.Instance.OnGameStart -= MakeEffect;
        if (_effectRoot.Exists())
            _effectRoot.Destroy();
    }

    protected internal override void OnFixedUpdateEvent()
    {
        if (!_enabled)
            return;
        _timer += fixedDeltaTime;
        // The particles stop before the gas does, which leaves time for those in the air to
        // vanish: with the defaults 5 and 1 they stop at 4 s and the cloud ends at 5 s. The state
        // check keeps this from running again in each step.
        if (_effectState == EffectState.Enabled && _timer >= _duration - _effectDisappearDuration)
            SetEffectState(EffectState.Disabled);
        if (_timer >= _duration)
            SetCloudActive(false);
    }

    protected internal override void OnLateUpdateEvent()
    {
        // Acts only on a change, because SetEffectState restarts the emitters and would otherwise
        // do so in each frame.
        if (_syncIntVar.Exists() && _syncIntVar.GetValue(0) is var state && state != (int)_effectState)
            SetEffectState((EffectState)state);
        if (_syncBoolVar.Exists() && _syncBoolVar.GetValue(0) is var enabled && enabled != _enabled)
            SetCloudActive(enabled);
        if (_enabled && _effectRoot.Exists())
            // The effect is shown on the ground, even if the grenade exploded higher up.
            _effectRoot.Position = GameplayConfig.Instance.FindGround(Object.Position, Radius);
    }

    /// <summary>Tells the weapons of teammates inside, because some melee weapons use the gas.</summary>
    protected internal override void OnTriggerStayEvent(Collider other)
    {
        if (
            _enabled
            && _owner.Exists()
            && other.GetMaterial() is { character: { } character }
            && character.IsFriend(_owner)
        )
            character.weapon.OrNull()?.CurrentFireWeapon.OrNull()?.OnGasCloudStay();
    }

    private void BlowAway()
    {
        // Switching the cloud off also stops the timer, so the fixed update can't replace
        // ForceDisabled by Disabled.
        SetCloudActive(false);
        SetEffectState(EffectState.ForceDisabled);
    }

    private void MakeEffect()
    {
        // Without a local character the cloud counts as not friendly and gets the ordinary effect.
        bool isFriendly =
            _owner.Exists()
            && BattleManager.Instance.LocalCharacter is { } viewer
            && (viewer == _owner || viewer.IsFriend(_owner));
        SceneObject? template = isFriendly
            ? _friendlyEffectTemplate.OrNull() ?? _effectTemplate
            : _effectTemplate;
        if (!template.Exists() || !_effectRoot.Exists())
            return;
        SceneObjectUtils.Instantiate(template, _effectRoot).GetAll(_particleSystems, Search.Below, true);
        // The state may have been set before there were any emitters, so it is applied again to
        // the new ones.
        SetEffectState(_effectState);
    }

    /// <summary>
    /// Switches the spheres, the explosion trigger and the poison together, so that no part goes on
    /// acting alone.
    /// </summary>
    private void SetCloudActive(bool enabled)
    {
        _enabled = enabled;
        _radiusCollider.IsEnabled = enabled;
        foreach (Sphere extent in _extents)
            extent.IsEnabled = enabled;
        if (_forceDisableTrigger.Exists())
            _forceDisableTrigger.Object.IsActive = enabled;
        if (_poison.Exists())
            _poison.IsEnabled = enabled;
        if (NetworkEnviroment.IsServerOrOffline)
            _syncBoolVar.OrNull()?.SetValue(0, enabled);
    }

    private void SetEffectState(EffectState state)
    {
        foreach (Emitter emitter in _particleSystems)
        {
            emitter.Emits = state == EffectState.Enabled;
            // ForceDisabled speeds up the remaining particles, 5 times by default, so a blown-away
            // cloud thins out sooner than one that ends normally.
            emitter.Speed = state == EffectState.ForceDisabled ? _effectForceDisapperSpeedMult : 1;
            if (!emitter.Emits)
                continue;
            // Restarts the particle effect, including the particles it emits at once.
            emitter.Stop(false);
            emitter.Play(false);
        }
        _effectState = state;
        if (NetworkEnviroment.IsServerOrOffline)
            _syncIntVar.OrNull()?.SetValue(0, (int)state);
    }
}

using KNet;

namespace Game.RocketsPlatform;

/// <summary>A marked position on the ground that is bombarded and burns for a while.</summary>
public sealed class LevelPointForAttack : FastBehaviour
{
    private const int Flag_Show_Marker = 0;
    private const int Flag_Enable_Continuous_Damage = 1;
    private const int Flag_Play_Ground_Effect = 2;

    [Authored]
    private SceneObject? _marker;

    [Authored]
    private DamageArea? _damageAreaForContinuousDamage;

    [Authored]
    private SceneObject? _groundEffectParticleSystemRoot;

    [Authored]
    private AudioClipPlayer? _groundEffectAudioPlayer;

    // In seconds.
    [Authored]
    private float _groundEffectDuration = 1;

    [Authored]
    private int _damagePerSecond;

    [Authored]
    private float _minTimeOfDamage;

    [Authored]
    private float _maxTimeOfDamage;

    [Authored]
    private SceneObject? _continuosDamageEffectsRoot;

    [Authored]
    private bool _showMarkerOnStart;

    [Authored]
    private SceneObject? _sceneObjectToDisableOnHit;

    [Authored]
    private SceneObject? _sceneObjectToEnablePhysicsOnHit;

    [Authored]
    private float _hitSceneObjectDisableDelay = 3;

    [Authored]
    private SyncBoolVarComponent _syncEffects = null!;

    private bool _localMarkerActiveFlag;
    private bool _localEffectsActive;
    private bool _localPlayGroundEffect;
    private float _dpsDuration;

    protected override void OnWake()
    {
        base.OnWake();
        if (_syncEffects.GetNumVars() <= Flag_Play_Ground_Effect)
        {
            Logger.LogError(
                "LevelPointForAttack var count in _syncEffects is less than expected (3), cannot work correctly! Game object: "
                    + Object.Name
            );
            Object.IsActive = false;
            return;
        }
        if (!_showMarkerOnStart)
            SetMarkerEnabled(false);
        if (!NetworkEnviroment.IsClient)
            AddEvent(EventType.OnFixedUpdate);
        if (!NetworkEnviroment.IsServer)
            AddEvent(EventType.OnUpdate);
    }

    public void SetMarkerEnabled(bool on)
    {
        _syncEffects.SetValue(Flag_Show_Marker, on);
        if (_marker.Exists())
            _marker.IsActive = on;
    }

    public void SetContinuousDamageEffectEnabled(bool on) =>
        _syncEffects.SetValue(Flag_Enable_Continuous_Damage, on);

    public void StartContinuousDamage()
    {
        if (_dpsDuration > 0 || NetworkEnviroment.IsClient)
            return;
        _dpsDuration = Rng.Shared.Range(_minTimeOfDamage, _maxTimeOfDamage);
        _damageAreaForContinuousDamage.OrNull()?.SetDamage(_damagePerSecond);
        SetContinuousDamageEffectEnabled(true);
    }

    public void OnHitWithRocket()
    {
        _syncEffects.SetValue(Flag_Play_Ground_Effect, true);
        if (_sceneObjectToDisableOnHit.Exists())
            Run(HideHitObject(_sceneObjectToDisableOnHit));
    }

    private IEnumerator<Wait> HideHitObject(SceneObject hit)
    {
        yield return Wait.Seconds(_hitSceneObjectDisableDelay);
        if (!hit.Exists())
            yield break;
        List<Collider> colliders = [];
        hit.GetAll(colliders, Search.Below, true);
        foreach (Collider collider in colliders)
            collider.IsEnabled = false;
        hit.IsActive = false;
        List<Body> bodies = [];
        _sceneObjectToEnablePhysicsOnHit.OrNull()?.GetAll(bodies, Search.Below);
        foreach (Body body in bodies)
            body.Wake();
    }

    protected internal override void OnFixedUpdateEvent()
    {
        if (_dpsDuration <= 0)
            return;
        _dpsDuration -= Clock.Step;
        _damageAreaForContinuousDamage.OrNull()?.DealDamageAndForceUsingDPS(null, Clock.Step);
        if (_dpsDuration <= 0)
            SetContinuousDamageEffectEnabled(false);
    }

    protected internal override void OnUpdateEvent()
    {
        if (HasChanged(Flag_Play_Ground_Effect, ref _localPlayGroundEffect))
            Run(PlayGroundEffect());
        if (HasChanged(Flag_Show_Marker, ref _localMarkerActiveFlag) && _marker.Exists())
            _marker.IsActive = _localMarkerActiveFlag;
        if (HasChanged(Flag_Enable_Continuous_Damage, ref _localEffectsActive))
            SceneObjectUtils.SetParticleSystemChildObjectsActive(
                _continuosDamageEffectsRoot,
                _localEffectsActive
            );
    }

    private bool HasChanged(int flag, ref bool local)
    {
        if (_syncEffects.GetValue(flag) == local)
            return false;
        local = !local;
        return true;
    }

    private IEnumerator<Wait> PlayGroundEffect()
    {
        _groundEffectAudioPlayer.OrNull()?.Play();
        if (!_groundEffectParticleSystemRoot.Exists())
            yield break;
        _groundEffectParticleSystemRoot.IsActive = true;
        yield return Wait.Seconds(_groundEffectDuration);
        _groundEffectParticleSystemRoot.IsActive = false;
    }
}

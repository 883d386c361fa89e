using KNet;

namespace Game;

/// <summary>A cloud that a grenade leaves behind; it can be blown away.</summary>
public sealed class GasCloud : FastBehaviour
{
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
    public NetworkIdentity NetworkIdentity { get; private set; } = null!;

    [Pending("the cloud has been made with its missile")]
    public void OnSpawn(AbstractAbility? abilityOwner, Character owner) { }

    [Pending("the cloud appears")]
    public void Enable(Vector3 position, Character? owner) { }

    [Pending("sets how long and how wide")]
    public void OverrideDurationAndRadius(float duration, float radius) { }

    [Pending("takes an ability's own figures")]
    public void OverrideData(MissileWeapon.GasCloudOverrideData data) { }
}

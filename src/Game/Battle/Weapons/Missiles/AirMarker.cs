using System.Runtime.CompilerServices;

namespace Game;

/// <summary>Thrown ahead to say where an air strike shall come down.</summary>
public sealed class AirMarker : AbstractMissile
{
    private static readonly ConditionalWeakTable<Character, AirMarker> s_markers = [];

    [Authored]
    private float _activationTime = 3;

    [Authored]
    private SceneObject? _friendlyGrenadeTrail;

    [Authored]
    private SceneObject? _grenadeTrail;

    /// <summary>The last marker that somebody threw, also after it has gone off.</summary>
    public static AirMarker? TargetMarker(Character owner) =>
        s_markers.TryGetValue(owner, out AirMarker? marker) ? marker.OrNull() : null;

    public override void OnSpawn(AbstractAbility? abilityOwner, Character owner)
    {
        base.OnSpawn(abilityOwner, owner);
        ShowTrailToFriends(_friendlyGrenadeTrail, _grenadeTrail);
    }

    public override void Init()
    {
        base.Init();
        if (Owner.Exists() && !IsPresenting)
            s_markers.AddOrUpdate(Owner, this);
    }

    protected internal override void OnFixedUpdateEvent()
    {
        base.OnFixedUpdateEvent();
        if (_liveTime >= _activationTime)
            Explode(rotation: Quaternion.Identity);
    }
}

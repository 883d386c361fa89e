using System.Runtime.CompilerServices;

namespace Game;

/// <summary>A thrown marker that tells an air strike where to drop its bombs.</summary>
public sealed class AirMarker : AbstractMissile
{
    private static readonly ConditionalWeakTable<Character, AirMarker> Markers = [];

    [Authored]
    private float _activationTime = 3;

    [Authored]
    private SceneObject? _friendlyGrenadeTrail;

    [Authored]
    private SceneObject? _grenadeTrail;

    /// <summary>The last marker that a character has thrown, even if it has exploded already.</summary>
    public static AirMarker? TargetMarker(Character owner) =>
        Markers.TryGetValue(owner, out AirMarker? marker) ? marker.OrNull() : null;

    public override void OnSpawn(AbstractAbility? abilityOwner, Character owner)
    {
        base.OnSpawn(abilityOwner, owner);
        ShowTrailToFriends(_friendlyGrenadeTrail, _grenadeTrail);
    }

    public override void Init()
    {
        base.Init();
        if (Owner.Exists() && !IsPresenting)
            Markers.AddOrUpdate(Owner, this);
    }

    protected internal override void OnFixedUpdateEvent()
    {
        base.OnFixedUpdateEvent();
        if (_liveTime >= _activationTime)
            Explode(rotation: Quaternion.Identity);
    }
}

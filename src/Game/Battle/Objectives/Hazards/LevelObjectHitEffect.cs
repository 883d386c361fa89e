using KNet;

namespace Game.RocketsPlatform;

/// <summary>Plays an effect once where a specific falling object lands.</summary>
public sealed class LevelObjectHitEffect : FastBehaviour
{
    /// <summary>
    /// Distance in metres from the origin below which the position counts as not set. Rounding during serialization
    /// can make zero slightly larger.
    /// </summary>
    private const float UnsetDistance = 0.25f;

    [Authored]
    private SceneObject? _hitEffectTemplate;

    /// <summary>The effect's position; all zero until it is set.</summary>
    [Authored]
    private SyncFloatVarComponent _syncEffectsLocation = null!;

    /// <summary>Only the y component is used.</summary>
    [Authored]
    private Vector3 _effectSpawnOffset;

    [Authored]
    private SceneObject? _expectedSceneObject;

    private bool _serverEffectPlayed;
    private bool _localEffectsActive;

    protected override void OnWake()
    {
        base.OnWake();
        if (!NetworkEnviroment.IsClient)
            AddEvent(EventType.OnTriggerEnter);
        if (!NetworkEnviroment.IsServer)
            AddEvent(EventType.OnUpdate);
    }

    /// <summary>Moves to the x and z position of the expected object.</summary>
    public void AlignToTargetXY()
    {
        if (_expectedSceneObject.Exists())
            Object.Position = _expectedSceneObject.Position with { Y = Object.Position.Y };
    }

    protected internal override void OnTriggerEnterEvent(Collider other)
    {
        if (_serverEffectPlayed || !_expectedSceneObject.Exists() || !IsExpected(other.Object))
            return;
        Vector3 at = _expectedSceneObject.Position with { Y = Object.Position.Y + _effectSpawnOffset.Y };
        _syncEffectsLocation.SetValue(0, at.X);
        _syncEffectsLocation.SetValue(1, at.Y);
        _syncEffectsLocation.SetValue(2, at.Z);
        _serverEffectPlayed = true;
    }

    private bool IsExpected(SceneObject? o)
    {
        while (o != null && o != _expectedSceneObject)
            o = o.Parent;
        return o != null;
    }

    protected internal override void OnUpdateEvent()
    {
        if (_localEffectsActive)
            return;
        Vector3 at = new(
            _syncEffectsLocation.GetValue(0),
            _syncEffectsLocation.GetValue(1),
            _syncEffectsLocation.GetValue(2)
        );
        if (at.Length() < UnsetDistance)
            return;
        _localEffectsActive = true;
        if (_hitEffectTemplate != null)
            _hitEffectTemplate.Clone().Position = at;
    }
}

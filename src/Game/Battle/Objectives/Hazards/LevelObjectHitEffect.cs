using KNet;

namespace Game.RocketsPlatform;

/// <summary>Shows an effect where one certain object comes down, once.</summary>
public sealed class LevelObjectHitEffect : FastBehaviour
{
    /// <summary>Metres from the origin. The network rounds, so that zero doesn't arrive as zero.</summary>
    private const float NoPlace = 0.25f;

    [Authored]
    private SceneObject? _hitEffectTemplate;

    /// <summary>Its place, all zero before.</summary>
    [Authored]
    private SyncFloatVarComponent _syncEffectsLocation = null!;

    /// <summary>Only its height counts.</summary>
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

    /// <summary>Under or above the expected object.</summary>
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
        if (at.Length() < NoPlace)
            return;
        _localEffectsActive = true;
        if (_hitEffectTemplate != null)
            _hitEffectTemplate.Clone().Position = at;
    }
}

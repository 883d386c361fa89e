/*
 * Plays a pooled explosion where a bullet hits and puts a decal on the surface there. OnWake
 * creates the pool and the decal emitter, and Explode takes the explosions in turn. On the server
 * Explode also raises the trigger, and a client repeats the explosion from the trigger's message,
 * without an owner.
 */
using KNet;

namespace Game;

/// <summary>Creates a small explosion where a bullet hits. The explosions are reused.</summary>
public sealed class ProjectileBulletExplodable : Component
{
    [Authored]
    private Explodable _explodableTemplate = null!;

    [Authored]
    private int _explodablesPoolSize = 5;

    [Authored]
    private ParticlesEmitter? _buletHitDecalsTemplate;

    [Authored]
    private LayerMask _decalsLayerMask;

    [Authored]
    private float _raycastOffset = 0.2f;

    [Authored]
    private float _rayLength = 0.3f;

    [Authored]
    private float _decalOffset = 0.03f;

    [Authored]
    private TriggerExplodableComponent? _trigger;

    private readonly List<Explodable> _explodablesPool = [];
    private ParticlesEmitter? _decalsEmitter;
    private int _currentExplodableIndex;

    protected override void OnWake()
    {
        if (_trigger.Exists())
            _trigger.OnTrigger += HandleTrigger;
        for (int i = 0; i < _explodablesPoolSize; i++)
            _explodablesPool.Add(SceneObjectUtils.Instantiate(_explodableTemplate, null));
        if (!_buletHitDecalsTemplate.Exists())
            return;
        _decalsEmitter = SceneObjectUtils.Instantiate(_buletHitDecalsTemplate, null);
        _decalsEmitter.Stop();
    }

    /// <summary>
    /// The pooled objects were created without a parent, so they wouldn't disappear together with
    /// this component.
    /// </summary>
    protected override void OnDestroyed()
    {
        foreach (Explodable explodable in _explodablesPool)
            if (explodable.Exists())
                explodable.Object.Destroy();
        if (_decalsEmitter.Exists())
            _decalsEmitter.Object.Destroy();
    }

    public void Explode(Vector3 position, Vector3 normal, Character? owner) =>
        Explode(position, Ease.FromTo(Vector3.UnitY, normal), owner);

    public void Explode(Vector3 position, Quaternion rotation, Character? owner)
    {
        // Comes before the check for an empty pool, so that the trigger is raised even if nothing
        // is shown here.
        if (NetworkEnviroment.IsServer && _trigger.Exists())
            _trigger.Trigger(position, rotation);
        if (_explodablesPool.Count == 0)
            return;
        Explodable explodable = _explodablesPool[_currentExplodableIndex];
        // Wraps around: with 5 explosions, the sixth hit uses the first one again, whether or not
        // it has finished.
        _currentExplodableIndex = (_currentExplodableIndex + 1) % _explodablesPool.Count;
        explodable.Explode(position, rotation, owner);
        if (!_decalsEmitter.Exists())
            return;
        // The rotation turns the Y axis to the surface normal, so this gets the normal back. With
        // the default values the ray starts 0.2 above the hit and ends 0.1 below it, which finds
        // the surface even if the position is slightly off.
        Vector3 up = Vector3.Transform(Vector3.UnitY, rotation);
        if (
            Physics.Ray(position + up * _raycastOffset, -up, _rayLength, _decalsLayerMask, false, out Hit hit)
        )
            _decalsEmitter.Emit(hit.Point + hit.Normal * _decalOffset);
    }

    private void HandleTrigger(AbstractTriggerMessage msg)
    {
        if (
            NetworkEnviroment.IsClient && msg is TriggerExplodableComponent.TriggerExplodableMessage explosion
        )
            Explode(explosion.position, explosion.rotation, null);
    }
}

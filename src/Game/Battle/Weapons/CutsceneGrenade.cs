using KNet;

namespace Game;

/// <summary>A grenade that a level places: goes off a while after it is switched on.</summary>
public sealed class CutsceneGrenade : FastBehaviour
{
    [Authored]
    private float _activationTime;

    private Explodable? _explodable;
    private NetworkIdentity? _networkIdentity;
    private TriggerExplodableComponent? _trigger;
    private bool _isSubscribed;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Init();
        if (NetworkEnviroment.IsServerOrOffline)
            Run(Explode());
    }

    /// <summary>A client must listen before the grenade is first seen.</summary>
    public void Init()
    {
        if (_isSubscribed)
            return;
        _isSubscribed = true;
        _networkIdentity = Object.Get<NetworkIdentity>();
        _trigger = Object.Get<TriggerExplodableComponent>();
        _explodable = Object.GetBelow<Explodable>(true);
        _explodable?.Init();
        if (NetworkEnviroment.IsServer || _trigger == null)
            return;
        _networkIdentity?.InitTriggerComponents();
        _trigger.OnTrigger += HandleExplosionTrigger;
    }

    private IEnumerator<Wait> Explode()
    {
        yield return Wait.Seconds(_activationTime);
        _explodable.OrNull()?.Explode(Object.Position, Object.Rotation, null);
        if (!NetworkEnviroment.IsServerBehaviour(_networkIdentity) || !_trigger.Exists())
            yield break;
        _trigger.position = Object.Position;
        _trigger.rotation = Object.Rotation;
        _trigger.Trigger();
    }

    private void HandleExplosionTrigger(AbstractTriggerMessage msg)
    {
        if (msg is TriggerExplodableComponent.TriggerExplodableMessage explosion)
            _explodable.OrNull()?.Explode(explosion.position, explosion.rotation, null);
    }
}

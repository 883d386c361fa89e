using KNet;

namespace Game;

/// <summary>A grenade that is part of a level. It explodes some time after it is activated.</summary>
public sealed class CutsceneGrenade : FastBehaviour
{
    [Authored]
    private float _activationTime;

    private Explodable? _explodable;
    private NetworkIdentity? _networkIdentity;
    private bool _isSubscribed;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Init();
        if (NetworkEnviroment.IsServerOrOffline)
            Run(Explode());
    }

    /// <summary>Also called before the grenade is active, so that clients don't miss its explosion.</summary>
    public void Init()
    {
        if (_isSubscribed)
            return;
        _isSubscribed = true;
        _networkIdentity = Object.Get<NetworkIdentity>();
        _explodable = Object.GetBelow<Explodable>(true);
        _explodable?.Init();
        if (!NetworkEnviroment.IsServer && _networkIdentity != null)
            TriggerExplodableComponent.Listen(_networkIdentity, (position, rotation) =>
                _explodable.OrNull()?.Explode(position, rotation, null)
            );
    }

    private IEnumerator<Wait> Explode()
    {
        yield return Wait.Seconds(_activationTime);
        _explodable.OrNull()?.Explode(Object.Position, Object.Rotation, null);
        TriggerExplodableComponent.Send(_networkIdentity, Object.Position, Object.Rotation);
    }
}

using KNet;

namespace Game;

/// <summary>An object that waits in a pool until an ability activates it.</summary>
public class SpawnableObject : FastBehaviour
{
    private NetworkIdentity? _networkIdentity;

    public NetworkIdentity? GetNetworkIdentity() =>
        _networkIdentity.Exists() ? _networkIdentity : _networkIdentity = Object.Get<NetworkIdentity>();

    public virtual void Init() { }

    public virtual void OnSpawned() { }

    /// <summary>Called before the object is reused.</summary>
    public virtual void Hide() { }
}

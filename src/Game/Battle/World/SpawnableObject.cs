using KNet;

namespace Game;

/// <summary>An object that waits in a pool until an ability needs it.</summary>
public class SpawnableObject : FastBehaviour
{
    private NetworkIdentity? _networkIdentity;

    public NetworkIdentity? GetNetworkIdentity() =>
        _networkIdentity.Exists() ? _networkIdentity : _networkIdentity = Object.Get<NetworkIdentity>();

    public virtual void Init() { }

    public virtual void OnSpawned() { }

    /// <summary>Its turn is over: another use follows at once.</summary>
    public virtual void Hide() { }
}

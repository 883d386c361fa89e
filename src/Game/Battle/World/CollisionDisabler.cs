namespace Game;

/// <summary>Disables collisions between its own colliders and the listed ones.</summary>
public sealed class CollisionDisabler : Component
{
    [Authored]
    private List<Collider> _colliders = [];

    protected override void OnStart()
    {
        List<Collider> own = [];
        Object.GetAll(own, Search.Here, true);
        foreach (Collider collider in own)
        foreach (Collider other in _colliders)
            if (other.Exists())
                Physics.Ignore(collider, other);
    }
}

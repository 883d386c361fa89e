namespace Game;

/// <summary>Draws all bullets of one kind of trail.</summary>
public sealed class BulletTrailsSystem : FastBehaviour
{
    [Authored]
    private float _speed;

    [Authored]
    private Emitter _particleSystem = null!;

    [Pending("draws one bullet's way")]
    public void Emit(Vector3 startPosition, Vector3 finalPosition) { }
}

using KNet;

namespace Game;

/// <summary>An item that returns to its initial position some time after it is dropped.</summary>
public class RespawnableItem : PickableItem
{
    /// <summary>In seconds.</summary>
    [Authored]
    private float _respawnDelay;

    private Vector3 _spawnPosition;
    private Quaternion _spawnRotation;
    private bool _isKinematicAtHome;

    /// <summary>Remaining seconds; -1 while the item is carried or at its initial position.</summary>
    private float _respawnTimer = -1;

    public void SetRespawnDelay(float seconds) => _respawnDelay = seconds;

    protected override void OnCreated()
    {
        base.OnCreated();
        if (NetworkEnviroment.IsClient)
            return;
        (_spawnPosition, _spawnRotation) = (Object.Position, Object.Rotation);
        _isKinematicAtHome = Object.Get<Body>() is { IsKinematic: true };
    }

    public override void Pick(IPickableCollector collector)
    {
        base.Pick(collector);
        if (!NetworkEnviroment.IsClient)
            _respawnTimer = -1;
    }

    public override void Drop()
    {
        base.Drop();
        if (!NetworkEnviroment.IsClient)
            _respawnTimer = _respawnDelay;
    }

    /// <summary>Returns the item to its initial position.</summary>
    public virtual void Respawn()
    {
        _respawnTimer = -1;
        if (!syncData.pickedUp)
            return;
        syncData.pickedUp = false;
        Object.Rotation = _spawnRotation;
        Teleport(_spawnPosition);
        if (Object.Get<Body>() is { } body)
            body.IsKinematic = _isKinematicAtHome;
    }

    protected internal override void OnUpdateEvent()
    {
        if (NetworkEnviroment.IsClient || _respawnTimer < 0)
            return;
        _respawnTimer -= deltaTime;
        if (_respawnTimer < 0)
            Respawn();
    }
}

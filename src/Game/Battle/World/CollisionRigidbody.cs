using KNet;

namespace Game;

/// <summary>Forwards a body's contacts to all listeners, on the server or offline.</summary>
public sealed class CollisionRigidbody : FastBehaviour
{
    /// <summary>Logs each contact.</summary>
    [Authored]
    private bool _debug;

    private readonly List<Action<Contact>> _collisionEnterHandlers = [];
    private readonly List<Action<Collider>> _triggerEnterHandlers = [];

    public void AddCollisionEnterHandler(Action<Contact> handler) => _collisionEnterHandlers.Add(handler);

    public void AddTriggerEnterHandler(Action<Collider> handler) => _triggerEnterHandlers.Add(handler);

    internal void RemoveHandlers(Action<Contact> collision, Action<Collider> trigger)
    {
        _collisionEnterHandlers.Remove(collision);
        _triggerEnterHandlers.Remove(trigger);
    }

    protected override void OnWake()
    {
        base.OnWake();
        if (NetworkEnviroment.IsClient)
            return;
        AddEvent(EventType.OnCollisionEnter);
        AddEvent(EventType.OnTriggerEnter);
    }

    // A contact can destroy its listener, which is then removed from the list.
    protected internal override void OnCollisionEnterEvent(Contact collision)
    {
        if (_debug)
            Logger.Log($"{Object.Name} Hit {collision.Other.Object.Name}");
        for (int i = 0; i < _collisionEnterHandlers.Count; i++)
            _collisionEnterHandlers[i](collision);
    }

    protected internal override void OnTriggerEnterEvent(Collider other)
    {
        if (_debug)
            Logger.Log($"{Object.Name} Trigger {other.Object.Name}");
        for (int i = 0; i < _triggerEnterHandlers.Count; i++)
            _triggerEnterHandlers[i](other);
    }
}

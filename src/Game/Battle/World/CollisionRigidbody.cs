using KNet;

namespace Game;

/// <summary>Passes the contacts of a body on to all who listen, on the side that decides.</summary>
public sealed class CollisionRigidbody : FastBehaviour
{
    /// <summary>Log each contact.</summary>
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

    // A contact can break its listener, which then leaves the list.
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

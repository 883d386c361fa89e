/*
 * Carries an explosion's position and rotation from the server to clients. On the server, Send
 * finds the component through the identity, Trigger stores the two values, and Fill copies them
 * into the message. On a client, Listen subscribes a callback that gets them from the received
 * message.
 */
using KNet;

namespace Game;

/// <summary>Tells clients where an explosion has occurred.</summary>
public sealed class TriggerExplodableComponent
    : TriggerComponent<TriggerExplodableComponent.TriggerExplodableMessage>
{
    private Vector3 _position;
    private Quaternion _rotation = Quaternion.Identity;

    /// <summary>Tells clients about an explosion. Does nothing on clients and offline.</summary>
    public static void Send(NetworkIdentity? identity, Vector3 position, Quaternion rotation)
    {
        // With a null identity the second operand is null and doesn't match the pattern, so the
        // call ends here without an error.
        if (
            !NetworkEnviroment.IsServerBehaviour(identity)
            || identity?.TriggerComponents[GameMessageType.TriggerExplodable]
                is not TriggerExplodableComponent trigger
        )
            return;
        trigger.Trigger(position, rotation);
    }

    public void Trigger(Vector3 position, Quaternion rotation)
    {
        (_position, _rotation) = (position, rotation);
        // The fields must be set before this call, because Fill takes the values from them and not
        // from arguments.
        Trigger();
    }

    /// <summary>Calls <paramref name="show"/> when the server reports an explosion of this object.</summary>
    public static void Listen(NetworkIdentity identity, Action<Vector3, Quaternion> show)
    {
        // Comes before the lookup, which would otherwise depend on the trigger components having
        // been set up already.
        identity.InitTriggerComponents();
        if (identity.TriggerComponents[GameMessageType.TriggerExplodable] is { } trigger)
            trigger.OnTrigger += msg =>
            {
                if (msg is TriggerExplodableMessage explosion)
                    show(explosion.position, explosion.rotation);
            };
    }

    protected override void Fill(TriggerExplodableMessage msg) =>
        (msg.position, msg.rotation) = (_position, _rotation);

    public sealed class TriggerExplodableMessage() : AbstractTriggerMessage(GameMessageType.TriggerExplodable)
    {
        public Vector3 position;
        public Quaternion rotation;

        public override void List(Fields f)
        {
            // Each coordinate is listed with the world's limits on its axis, so both ends need the
            // same boundary settings.
            WorldBoundary min = NetworkEnviroment.Settings.MinWorldBoundary,
                max = NetworkEnviroment.Settings.MaxWorldBoundary;
            f.Float(ref position.X, 6, min.x, max.x);
            f.Float(ref position.Y, 6, min.y, max.y);
            f.Float(ref position.Z, 6, min.z, max.z);
            f.Rotation(ref rotation, 8);
        }
    }
}

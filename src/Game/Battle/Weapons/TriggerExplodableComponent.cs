using KNet;

namespace Game;

/// <summary>Tells clients where an explosion happened. Set place and rotation before it fires.</summary>
public sealed class TriggerExplodableComponent
    : TriggerComponent<TriggerExplodableComponent.TriggerExplodableMessage>
{
    public Vector3 position;
    public Quaternion rotation = Quaternion.Identity;

    protected override void Fill(TriggerExplodableMessage msg) =>
        (msg.position, msg.rotation) = (position, rotation);

    public sealed class TriggerExplodableMessage() : AbstractTriggerMessage(GameMessageType.TriggerExplodable)
    {
        public Vector3 position;
        public Quaternion rotation;

        public override void List(Fields f)
        {
            WorldBoundary min = NetworkEnviroment.Settings.MinWorldBoundary,
                max = NetworkEnviroment.Settings.MaxWorldBoundary;
            f.Float(ref position.X, 6, min.x, max.x);
            f.Float(ref position.Y, 6, min.y, max.y);
            f.Float(ref position.Z, 6, min.z, max.z);
            f.Rotation(ref rotation, 8);
        }
    }
}

using KNet;

namespace Game;

/// <summary>Tells where a missile ended.</summary>
public sealed class TriggerDestroyComponent : TriggerComponent<TriggerDestroyComponent.TriggerDestroyMessage>
{
    public Vector3 position;
    public Quaternion rotation = Quaternion.Identity;

    protected override void Fill(TriggerDestroyMessage msg)
    {
        msg.position = position;
        msg.rotation = rotation;
    }

    public sealed class TriggerDestroyMessage() : AbstractTriggerMessage(GameMessageType.TriggerDestroy)
    {
        public Vector3 position;
        public Quaternion rotation = Quaternion.Identity;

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

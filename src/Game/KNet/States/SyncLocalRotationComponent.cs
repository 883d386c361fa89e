namespace KNet;

/// <summary>Replicates an object's rotation relative to its parent, for example of a door or a turret.</summary>
public sealed class SyncLocalRotationComponent
    : SyncComponent<SyncLocalRotationComponent.SyncLocalRotationMessage>
{
    [Authored]
    private bool _canTeleport;

    /// <summary>In degrees.</summary>
    [Authored]
    private float _rotationDifferPrecision = 0.05f;

    [Authored]
    private int _bitsPerQuaternionFraction = 7;

    /// <summary>
    /// Each change tells clients that the object was turned instantly, and that they must not interpolate.
    /// </summary>
    public bool ServerTeleporatationBit { get; set; }

    protected override void OnAwaked() => PreparePhysicsComponents(false);

    protected override void Capture(SyncLocalRotationMessage live)
    {
        live.teleporationBit = ServerTeleporatationBit;
        live.rotation = Object.LocalRotation;
    }

    protected override void Show(SyncLocalRotationMessage from, SyncLocalRotationMessage to, float t)
    {
        if (_canTeleport && from.teleporationBit != to.teleporationBit)
            t = t > 0.99f ? 1 : 0;
        Object.LocalRotation = Quaternion.Slerp(from.rotation, to.rotation, Math.Clamp(t, 0, 1));
    }

    public sealed class SyncLocalRotationMessage() : AbstractSyncMessage(MessageType.SyncLocalRotation)
    {
        public bool teleporationBit;
        public Quaternion rotation = Quaternion.Identity;

        public override void List(Fields f)
        {
            SyncLocalRotationComponent o = (SyncLocalRotationComponent)owner!;
            if (o._canTeleport)
                f.Bool(ref teleporationBit);
            f.Rotation(ref rotation, o._bitsPerQuaternionFraction, o._rotationDifferPrecision);
        }
    }
}

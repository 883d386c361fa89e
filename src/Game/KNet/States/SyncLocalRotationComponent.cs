namespace KNet;

/// <summary>How an object is turned within its parent, as doors and turrets are.</summary>
public sealed class SyncLocalRotationComponent
    : SyncComponent<SyncLocalRotationComponent.SyncLocalRotationMessage>
{
    [Authored]
    private bool _canTeleport;

    /// <summary>Degrees.</summary>
    [Authored]
    private float _rotationDifferPrecision = 0.05f;

    [Authored]
    private int _bitsPerQuaternionFraction = 7;

    /// <summary>Flip it whenever the object is turned in a jump.</summary>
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
            var o = (SyncLocalRotationComponent)owner!;
            if (o._canTeleport)
                f.Bool(ref teleporationBit);
            f.Rotation(ref rotation, o._bitsPerQuaternionFraction, o._rotationDifferPrecision);
        }
    }
}

namespace KNet;

/// <summary>Replicates an object's position and rotation.</summary>
public sealed class SyncTransformComponent : SyncComponent<SyncTransformComponent.SyncTransformMessage>
{
    private const int TeleportPart = 0;
    private const int PositionPart = 1;
    private const int RotationPart = 4;

    /// <summary>An object counts as upright up to this tilt, in degrees.</summary>
    private const float UprightTolerance = 0.01f;

    [Authored]
    private bool _syncPosition = true;

    [Authored]
    private bool _syncRotation = true;

    /// <summary>Whether the object can be teleported, see <see cref="Teleport"/>.</summary>
    [Authored]
    private bool _canTeleport;

    /// <summary>For objects that are usually upright: while they are, only one angle is sent.</summary>
    [Authored]
    private bool _canAlignToYAxis;

    [Authored]
    private float _positionDifferPrecision = 0.005f;

    /// <summary>In degrees.</summary>
    [Authored]
    private float _rotationDifferPrecision = 0.05f;

    [Authored]
    private int _bitsPerPositionFraction = 7;

    [Authored]
    private int _bitsPerQuaternionFraction = 9;

    /// <summary>A factor on the world's bounds, for objects that can leave them.</summary>
    [Authored]
    private int _boundariesExpand = 1;

    /// <summary>The <see cref="ServerTeleporatationBit"/> of the last captured state.</summary>
    private bool _capturedBit;

    /// <summary>Each change is a teleport, see <see cref="Teleport"/>.</summary>
    public bool ServerTeleporatationBit { get; set; }

    public bool CanTeleport => _canTeleport;

    /// <summary>
    /// Call this on the server when the object was moved instantly: clients then don't interpolate the movement. Several
    /// calls before the next state count as one, because two changes would cancel each other out.
    /// </summary>
    public void Teleport() => ServerTeleporatationBit = !_capturedBit;

    protected override bool IsMotion => true;

    public override int GetSyncPartsCount() => 5;

    protected override void OnAwaked() => PreparePhysicsComponents(false);

    protected override void Capture(SyncTransformMessage live)
    {
        live.teleporationBit = _capturedBit = ServerTeleporatationBit;
        live.position = Object.Position;
        live.rotation = Object.Rotation;
    }

    protected override void Show(SyncTransformMessage from, SyncTransformMessage to, float t)
    {
        if (_canTeleport && from.teleporationBit != to.teleporationBit)
            t = t > 0.99f ? 1 : 0;
        t = Math.Clamp(t, 0, 1);
        if (_syncPosition)
            Object.Position = Vector3.Lerp(from.position, to.position, t);
        if (_syncRotation)
            Object.Rotation = Quaternion.Slerp(from.rotation, to.rotation, t);
    }

    private void List(SyncTransformMessage msg, Fields f)
    {
        if (_canTeleport && f.Part(TeleportPart, true))
            f.Bool(ref msg.teleporationBit);
        if (_syncPosition)
        {
            WorldBoundary min = NetworkEnviroment.Settings.MinWorldBoundary,
                max = NetworkEnviroment.Settings.MaxWorldBoundary;
            if (f.Part(PositionPart))
                Axis(ref msg.position.X, min.x, max.x);
            if (f.Part(PositionPart + 1))
                Axis(ref msg.position.Y, min.y, max.y);
            if (f.Part(PositionPart + 2))
                Axis(ref msg.position.Z, min.z, max.z);
        }
        if (_syncRotation && f.Part(RotationPart))
            Rotation(ref msg.rotation);

        void Axis(ref float value, int from, int to) =>
            f.Float(
                ref value,
                _bitsPerPositionFraction,
                _boundariesExpand * from,
                _boundariesExpand * to,
                _positionDifferPrecision
            );

        void Rotation(ref Quaternion rotation)
        {
            if (_canAlignToYAxis && (f.Writes || f.Reads))
            {
                Vector3 angles = f.Writes ? Ease.ToAngles(rotation) : default;
                bool isUpright = angles.X < UprightTolerance && angles.Z < UprightTolerance;
                if (f.Bool(ref isUpright))
                {
                    float yaw = AngleUtils.Normalize180(angles.Y);
                    f.Float(ref yaw, _bitsPerQuaternionFraction, -180, 180);
                    if (f.Reads)
                        rotation = Ease.FromAngles(0, yaw, 0);
                    return;
                }
            }
            f.Rotation(ref rotation, _bitsPerQuaternionFraction, _rotationDifferPrecision);
        }
    }

    public sealed class SyncTransformMessage() : AbstractSyncMessage(MessageType.SyncTransform)
    {
        public bool teleporationBit;
        public Vector3 position;
        public Quaternion rotation = Quaternion.Identity;

        public override void List(Fields f) => ((SyncTransformComponent)owner!).List(this, f);
    }
}

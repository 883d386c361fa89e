/*
 * Capture stores the whole local position, List sends the axes that are switched on, and Show
 * moves the object along those alone. The switches, bits and ranges aren't sent, so they must be
 * the same on the server and the clients.
 */
namespace KNet;

/// <summary>Replicates an object's position relative to its parent, for example of a lift or a sliding door.</summary>
public sealed class SyncLocalPositionComponent
    : SyncComponent<SyncLocalPositionComponent.SyncLocalPositionMessage>
{
    [Authored]
    private bool _syncX = true;

    [Authored]
    private bool _syncY = true;

    [Authored]
    private bool _syncZ = true;

    [Authored]
    private float _positionDifferPrecision = 0.005f;

    [Authored]
    private int _bitsPerPositionFraction = 7;

    protected override void OnAwaked() => PreparePhysicsComponents(false);

    protected override void Capture(SyncLocalPositionMessage live) => live.position = Object.LocalPosition;

    protected override void Show(SyncLocalPositionMessage from, SyncLocalPositionMessage to, float t)
    {
        // The clamp stops the object at the newer position: t = 1.2 gives the same result as t =
        // 1.
        Vector3 now = Object.LocalPosition,
            then = Vector3.Lerp(from.position, to.position, Math.Clamp(t, 0, 1));
        // An axis that isn't synced keeps its present value. With only Y synced, an object at (4,
        // 0, 2) and an interpolated Y of 1.5 ends at (4, 1.5, 2).
        Object.LocalPosition = new(_syncX ? then.X : now.X, _syncY ? then.Y : now.Y, _syncZ ? then.Z : now.Z);
    }

    public sealed class SyncLocalPositionMessage() : AbstractSyncMessage(MessageType.SyncLocalPosition)
    {
        public Vector3 position;

        public override void List(Fields f)
        {
            SyncLocalPositionComponent o = (SyncLocalPositionComponent)owner!;
            // The world's bounds serve as the range here, although the position is relative to the
            // parent.
            WorldBoundary min = NetworkEnviroment.Settings.MinWorldBoundary,
                max = NetworkEnviroment.Settings.MaxWorldBoundary;
            int bits = o._bitsPerPositionFraction;
            float precision = o._positionDifferPrecision;
            if (o._syncX)
                f.Float(ref position.X, bits, min.x, max.x, precision);
            if (o._syncY)
                f.Float(ref position.Y, bits, min.y, max.y, precision);
            if (o._syncZ)
                f.Float(ref position.Z, bits, min.z, max.z, precision);
        }
    }
}

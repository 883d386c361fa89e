/*
 * Copies the destroyed flag from the prop's syncData into the message when capturing, and from the
 * message back into syncData when showing.
 */
using KNet;

namespace Game;

/// <summary>Replicates whether a prop is broken, for players who join later.</summary>
public sealed class SyncDestructibleObjectComponent
    : SyncComponent<SyncDestructibleObjectComponent.SyncDestructibleObjectMessage>
{
    private DestructibleObjectBase? _obj;

    /// <summary>
    /// Looked up on first use and then kept; the prop must be on the same object.
    /// </summary>
    private DestructibleObjectBase Obj => _obj ??= Object.Get<DestructibleObjectBase>()!;

    protected override void Capture(SyncDestructibleObjectMessage live) =>
        live.isDestroyed = Obj.syncData.isDestroyed;

    /// <summary>
    /// A flag has no values in between, so the newer state applies at once and t is ignored.
    /// </summary>
    protected override void Show(
        SyncDestructibleObjectMessage from,
        SyncDestructibleObjectMessage to,
        float t
    ) => Obj.syncData.isDestroyed = to.isDestroyed;

    public sealed class SyncDestructibleObjectMessage()
        : AbstractSyncMessage(GameMessageType.SyncDestructibleObject)
    {
        public bool isDestroyed;

        public override void List(Fields f) => f.Bool(ref isDestroyed);
    }
}

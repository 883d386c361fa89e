/*
 * Copies the cart's movingToTeamBase into a message on capture and back into the cart on show. The
 * cart is looked up on the same object at first use and then kept.
 */
using KNet;

namespace Game;

/// <summary>Replicates which team pushes a cart.</summary>
public sealed class SyncTeamMovableObjectComponent
    : SyncComponent<SyncTeamMovableObjectComponent.SyncTeamMovableObjectMessage>
{
    private TeamMovableObject? _syncObject;

    private TeamMovableObject SyncObject => _syncObject ??= Object.Get<TeamMovableObject>()!;

    protected override void Capture(SyncTeamMovableObjectMessage live) =>
        live.movingToTeamBase = (int)SyncObject.syncData.movingToTeamBase;

    /// <summary>
    /// A team can't be interpolated, so the target state is taken whole and t is ignored.
    /// </summary>
    protected override void Show(
        SyncTeamMovableObjectMessage from,
        SyncTeamMovableObjectMessage to,
        float t
    ) => SyncObject.syncData.movingToTeamBase = (TeamId)to.movingToTeamBase;

    public sealed class SyncTeamMovableObjectMessage()
        : AbstractSyncMessage(GameMessageType.SyncTeamMovableObject)
    {
        public int movingToTeamBase;

        /// <summary>
        /// The range must cover the number of each TeamId that the cart can hold, NONE included.
        /// </summary>
        public override void List(Fields f) => f.Int(ref movingToTeamBase, -1, 3);
    }
}

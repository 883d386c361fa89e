/*
 * Copies the object's active flag into the message and back.
 */
namespace KNet;

/// <summary>Replicates whether an object is active.</summary>
public sealed class SyncEnabledComponent : SyncComponent<SyncEnabledComponent.SyncEnabledMessage>
{
    protected override void Capture(SyncEnabledMessage live) => live.enabled = Object.IsActive;

    /// <summary>
    /// The older state holds until the newer one is almost reached: at t = 0.5 the object still has
    /// from.enabled, at t = 1 it has to.enabled.
    /// </summary>
    protected override void Show(SyncEnabledMessage from, SyncEnabledMessage to, float t) =>
        Object.IsActive = t > 0.99f ? to.enabled : from.enabled;

    public sealed class SyncEnabledMessage() : AbstractSyncMessage(MessageType.SyncEnabled)
    {
        public bool enabled;

        public override void List(Fields f) => f.Bool(ref enabled);
    }
}

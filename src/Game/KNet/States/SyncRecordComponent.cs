namespace KNet;

/// <summary>Replicates a record of another component on the same object.</summary>
public abstract class SyncRecordComponent<TOwner, TMessage, TRecord> : SyncComponent<TMessage>
    where TOwner : Component
    where TMessage : SyncRecordMessage<TRecord>, new()
    where TRecord : struct, IRecord
{
    protected TOwner _syncable = null!;

    /// <summary>The owner's record itself, not a copy.</summary>
    protected abstract ref TRecord Live { get; }

    protected override void OnAwaked() => _syncable = Object.Get<TOwner>()!;

    protected sealed override void Capture(TMessage live) => live.data = Live;

    protected sealed override void Show(TMessage from, TMessage to, float t) =>
        Show(ref Live, in from.data, in to.data, t);

    /// <summary>Shows a state. By default this is the newer one; subclasses can interpolate.</summary>
    protected virtual void Show(ref TRecord live, in TRecord from, in TRecord to, float t) => live = to;
}

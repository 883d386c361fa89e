namespace KNet;

/// <summary>Sorts by object id, which is the same on server and clients.</summary>
public sealed class AbstractSyncComponentComparer : IComparer<AbstractSyncComponent>
{
    public static readonly AbstractSyncComponentComparer Instance = new();

    public int Compare(AbstractSyncComponent? x, AbstractSyncComponent? y) =>
        x!.NetworkIdentity.objectId.CompareTo(y!.NetworkIdentity.objectId);
}

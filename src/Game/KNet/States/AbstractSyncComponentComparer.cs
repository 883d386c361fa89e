namespace KNet;

/// <summary>Sorts components by the id of their object, which is the same on the server and all clients.</summary>
public sealed class AbstractSyncComponentComparer : IComparer<AbstractSyncComponent>
{
    public static readonly AbstractSyncComponentComparer Instance = new();

    public int Compare(AbstractSyncComponent? x, AbstractSyncComponent? y) =>
        x!.NetworkIdentity.objectId.CompareTo(y!.NetworkIdentity.objectId);
}

namespace KNet;

/// <summary>By the ids of the objects, which are the same on every device.</summary>
public sealed class AbstractSyncComponentComparer : IComparer<AbstractSyncComponent>
{
    public static readonly AbstractSyncComponentComparer Instance = new();

    public int Compare(AbstractSyncComponent? x, AbstractSyncComponent? y) =>
        x!.NetworkIdentity.objectId.CompareTo(y!.NetworkIdentity.objectId);
}

namespace KNet;

/// <summary>Sorts by object id, which is the same on server and clients.</summary>
public sealed class AbstractTriggerComponentComparer : IComparer<AbstractTriggerComponent>
{
    public static readonly AbstractTriggerComponentComparer Instance = new();

    public int Compare(AbstractTriggerComponent? x, AbstractTriggerComponent? y) =>
        x!.NetworkIdentity.objectId.CompareTo(y!.NetworkIdentity.objectId);
}

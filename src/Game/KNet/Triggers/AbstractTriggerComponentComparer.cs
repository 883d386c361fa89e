namespace KNet;

/// <summary>Sorts components by the id of their object, which is the same on the server and all clients.</summary>
public sealed class AbstractTriggerComponentComparer : IComparer<AbstractTriggerComponent>
{
    public static readonly AbstractTriggerComponentComparer Instance = new();

    public int Compare(AbstractTriggerComponent? x, AbstractTriggerComponent? y) =>
        x!.NetworkIdentity.objectId.CompareTo(y!.NetworkIdentity.objectId);
}

namespace KNet;

/// <summary>By the ids of the objects, which are the same on every device.</summary>
public sealed class AbstractTriggerComponentComparer : IComparer<AbstractTriggerComponent>
{
    public static readonly AbstractTriggerComponentComparer Instance = new();

    public int Compare(AbstractTriggerComponent? x, AbstractTriggerComponent? y) =>
        x!.NetworkIdentity.objectId.CompareTo(y!.NetworkIdentity.objectId);
}

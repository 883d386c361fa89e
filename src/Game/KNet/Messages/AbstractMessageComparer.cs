namespace KNet;

/// <summary>Brings messages of one type together, so that they share the one-bit header.</summary>
public sealed class AbstractMessageComparer : IComparer<AbstractMessage>
{
    public static readonly AbstractMessageComparer Instance = new();

    public int Compare(AbstractMessage? x, AbstractMessage? y) => x!.Type.CompareTo(y!.Type);
}

namespace KNet;

/// <summary>Groups messages by type, as consecutive messages of one type need only a one-bit header.</summary>
public sealed class AbstractMessageComparer : IComparer<AbstractMessage>
{
    public static readonly AbstractMessageComparer Instance = new();

    public int Compare(AbstractMessage? x, AbstractMessage? y) => x!.Type.CompareTo(y!.Type);
}

namespace KNet;

/// <summary>
/// Sorts messages by type, because a message of the same type as the previous one needs only one bit for it.
/// </summary>
public sealed class AbstractMessageComparer : IComparer<AbstractMessage>
{
    public static readonly AbstractMessageComparer Instance = new();

    public int Compare(AbstractMessage? x, AbstractMessage? y) => x!.Type.CompareTo(y!.Type);
}

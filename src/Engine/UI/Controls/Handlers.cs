namespace Engine;

internal static class Handlers
{
    /// <summary>A copy of the list without the last entry that equals the handler.</summary>
    public static T[] Without<T>(T[] handlers, T handler)
        where T : Delegate
    {
        int at = Array.LastIndexOf(handlers, handler);
        return at < 0 ? handlers : [.. handlers[..at], .. handlers[(at + 1)..]];
    }
}

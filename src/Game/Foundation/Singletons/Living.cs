namespace Utils;

/// <summary>Tracks whether any component of a type exists, to avoid searching the scenes for one.</summary>
internal static class Living<T>
    where T : Component
{
    private static readonly List<Component> All = [];

    public static bool Any
    {
        get
        {
            while (All is [.., var last] && !last.Exists())
                All.RemoveAt(All.Count - 1);
            return All.Count > 0;
        }
    }

    public static void Remove(Component component) => All.Remove(component);

    public static void Add(Component component)
    {
        // A reference to a destroyed component would keep its whole scene in memory.
        All.RemoveAll(static known => !known.Exists());
        All.Add(component);
    }
}

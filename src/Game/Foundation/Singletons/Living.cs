namespace Utils;

/// <summary>Tracks whether any component of a type exists, to avoid searching the scenes for one.</summary>
internal static class Living<T>
    where T : Component
{
    private static readonly List<Component> s_all = [];

    public static bool Any
    {
        get
        {
            while (s_all is [.., var last] && !last.Exists())
                s_all.RemoveAt(s_all.Count - 1);
            return s_all.Count > 0;
        }
    }

    public static void Remove(Component component) => s_all.Remove(component);

    public static void Add(Component component)
    {
        // A reference to a destroyed component would keep its whole scene in memory.
        s_all.RemoveAll(static known => !known.Exists());
        s_all.Add(component);
    }
}

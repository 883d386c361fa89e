namespace Utils;

/// <summary>Whether any component of a type is alive, so that nobody searches the scenes for what isn't there.</summary>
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
        // One that is gone would keep its whole scene in memory.
        s_all.RemoveAll(static known => !known.Exists());
        s_all.Add(component);
    }
}

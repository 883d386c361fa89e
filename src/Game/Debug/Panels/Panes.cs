namespace MetaDebug;

/// <summary>Backdrops of developers' panels.</summary>
internal static class Panes
{
    /// <summary>Panes on each other, until nothing shows through.</summary>
    public static void Draw(Rect area, int count)
    {
        for (int i = 0; i < count; i++)
            Overlay.Box(area);
    }
}

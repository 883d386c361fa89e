namespace MetaDebug;

/// <summary>Backgrounds of developer panels.</summary>
internal static class Panes
{
    /// <summary>Draws several translucent boxes on top of each other to make them opaque.</summary>
    public static void Draw(Rect area, int count)
    {
        for (int i = 0; i < count; i++)
            Overlay.Box(area);
    }
}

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

    /// <summary>Also keeps the pointer from the screen below.</summary>
    public static void DrawModal(Rect area)
    {
        Draw(area, 4);
        Overlay.IsModal = true;
    }
}

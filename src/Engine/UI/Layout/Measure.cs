/*
 * Width and Height give the size a parent's layout should reserve for a child; where none is
 * requested they turn to ContentWidth and ContentHeight, which ask the rectangle's components. A
 * layout such as Row calls back into Width and Height for its children, so one call can walk a
 * whole subtree. Heights are measured for a width that is already known.
 */
namespace Engine;

/// <summary>Calculates the preferred size of content.</summary>
internal static class Measure
{
    public static float ContentWidth(UiRect r)
    {
        UiParts parts = r.Parts;
        // An enabled layout answers alone; input and graphics on the same object then do not
        // count.
        if (parts.Layout is { IsEnabled: true } layout)
            return layout.ContentWidth(r);
        float width = parts.Input is { IsEnabled: true } input ? input.ContentWidth() : 0;
        foreach (Graphic graphic in parts.Graphics)
            width = MathF.Max(width, graphic.ContentWidth());
        return width;
    }

    public static float ContentHeight(UiRect r, float width)
    {
        UiParts parts = r.Parts;
        if (parts.Layout is { IsEnabled: true } layout)
            return layout.ContentHeight(r, width);
        float height = parts.Input is { IsEnabled: true } input ? input.ContentHeight() : 0;
        foreach (Graphic graphic in parts.Graphics)
            height = MathF.Max(height, graphic.ContentHeight(width));
        return height;
    }

    /// <summary>The width that a child requests from the parent's layout.</summary>
    public static float Width(UiRect r)
    {
        LayoutItem? item = r.Parts.Item;
        // A fixed width skips the limits below; NaN or a negative number fails this test.
        if (item is { Width: >= 0 })
            return item.Width;
        float width = r.WantedWidth;
        if (float.IsNaN(width))
            width = ContentWidth(r);
        if (item == null)
            return width;
        if (item.MaxWidth > 0)
            width = MathF.Min(width, item.MaxWidth);
        // The minimum comes last and wins: 300 with a maximum of 100 and a minimum of 120 gives
        // 120.
        return MathF.Max(width, item.MinWidth);
    }

    public static float Height(UiRect r, float width)
    {
        LayoutItem? item = r.Parts.Item;
        if (item is { Height: >= 0 })
            return item.Height;
        float height = r.WantedHeight;
        if (float.IsNaN(height))
            height = ContentHeight(r, width);
        return item == null ? height : MathF.Max(height, item.MinHeight);
    }
}

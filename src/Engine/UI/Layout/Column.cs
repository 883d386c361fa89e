/*
 * Stacks the children in one pass, after measuring them in another to learn how much height is
 * left over. Heights depend on widths because texts wrap, so WidthOf is settled first for each
 * child. Every list from Take goes back through Return and must not be used afterwards.
 */
using System.Numerics;

namespace Engine;

/// <summary>Arranges children vertically, from the top.</summary>
public class Column : Layout
{
    /// <summary>Children get the width of the column, and texts wrap at it.</summary>
    [Authored]
    public bool Stretch
    {
        get;
        set
        {
            field = value;
            Changed();
        }
    }

    internal override float ContentWidth(UiRect place)
    {
        List<UiRect> children = Take(place);
        float width = 0f;
        foreach (UiRect child in children)
            width = MathF.Max(width, Measure.Width(child));
        Return(children);
        return width + Padding.Width;
    }

    internal override float ContentHeight(UiRect place, float width)
    {
        List<UiRect> children = Take(place);
        float height = Padding.Height + Spacing.Y * Math.Max(0, children.Count - 1);
        foreach (UiRect child in children)
            height += Measure.Height(child, WidthOf(child, width - Padding.Width));
        Return(children);
        return height;
    }

    internal override void Arrange(UiRect place)
    {
        List<UiRect> children = Take(place);
        Vector2 size = place.Extent;
        float room = size.X - Padding.Width;
        float left = size.Y - Padding.Height - Spacing.Y * (children.Count - 1);
        float grow = 0f;
        foreach (UiRect child in children)
        {
            // Turns negative if the children need more than the column has.
            left -= Measure.Height(child, WidthOf(child, room));
            grow += child.Parts.Item?.Grow ?? 0;
        }
        // Growing children use up the spare height, so AlignY counts only if none grows.
        float y = Padding.Top + (grow > 0 ? 0 : left * AlignY);
        foreach (UiRect child in children)
        {
            float width = WidthOf(child, room);
            float height = Measure.Height(child, width);
            // With 60 left, Grow 1 and 2 add 20 and 40; with −60 they take away as much, though no
            // height falls below 0.
            if (grow > 0)
                height = MathF.Max(0, height + left * (child.Parts.Item?.Grow ?? 0) / grow);
            child.Give(Padding.Left + (room - width) * AlignX, y, width, height);
            y += height + Spacing.Y;
        }
        Return(children);
    }

    private float WidthOf(UiRect child, float room) => Stretch ? room : Measure.Width(child);
}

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
        var children = Take(place);
        var width = 0f;
        foreach (var child in children)
            width = MathF.Max(width, Measure.Width(child));
        Return(children);
        return width + Padding.Width;
    }

    internal override float ContentHeight(UiRect place, float width)
    {
        var children = Take(place);
        var height = Padding.Height + Spacing.Y * Math.Max(0, children.Count - 1);
        foreach (var child in children)
            height += Measure.Height(child, WidthOf(child, width - Padding.Width));
        Return(children);
        return height;
    }

    internal override void Arrange(UiRect place)
    {
        var children = Take(place);
        var size = place.Extent;
        var room = size.X - Padding.Width;
        var left = size.Y - Padding.Height - Spacing.Y * (children.Count - 1);
        var grow = 0f;
        foreach (var child in children)
        {
            left -= Measure.Height(child, WidthOf(child, room));
            grow += child.Parts.Item?.Grow ?? 0;
        }
        var y = Padding.Top + (grow > 0 ? 0 : left * AlignY);
        foreach (var child in children)
        {
            var width = WidthOf(child, room);
            var height = Measure.Height(child, width);
            if (grow > 0)
                height = MathF.Max(0, height + left * (child.Parts.Item?.Grow ?? 0) / grow);
            child.Give(Padding.Left + (room - width) * AlignX, y, width, height);
            y += height + Spacing.Y;
        }
        Return(children);
    }

    private float WidthOf(UiRect child, float room) => Stretch ? room : Measure.Width(child);
}

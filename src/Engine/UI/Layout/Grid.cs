using System.Numerics;

namespace Engine;

/// <summary>Arranges children in cells of equal size, row by row from the upper left.</summary>
public class Grid : Layout
{
    [Authored]
    public Vector2 Cell
    {
        get;
        set
        {
            field = value;
            Changed();
        }
    } = new(100);

    /// <summary>Number of columns; 0 for as many as fit.</summary>
    [Authored]
    public int Columns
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
        var columns = Columns > 0 ? Columns : Math.Max(1, children.Count);
        Return(children);
        return Padding.Width + columns * (Cell.X + Spacing.X) - Spacing.X;
    }

    internal override float ContentHeight(UiRect place, float width)
    {
        var children = Take(place);
        var columns = ColumnsIn(width);
        var rows = (children.Count + columns - 1) / columns;
        Return(children);
        return Padding.Height + Math.Max(0, rows * (Cell.Y + Spacing.Y) - Spacing.Y);
    }

    internal override void Arrange(UiRect place)
    {
        var children = Take(place);
        var columns = ColumnsIn(place.Extent.X);
        var inRow = Math.Min(columns, Math.Max(1, children.Count));
        var rows = (children.Count + columns - 1) / columns;
        var used = new Vector2(inRow, rows) * (Cell + Spacing) - Spacing;
        var left = place.Extent - new Vector2(Padding.Width, Padding.Height) - used;
        var from = new Vector2(Padding.Left + left.X * AlignX, Padding.Top + left.Y * AlignY);
        for (var i = 0; i < children.Count; i++)
        {
            var at = from + new Vector2(i % columns, i / columns) * (Cell + Spacing);
            children[i].Give(at.X, at.Y, Cell.X, Cell.Y);
        }
        Return(children);
    }

    private int ColumnsIn(float width) =>
        Columns > 0
            ? Columns
            : Math.Max(
                1,
                (int)((width - Padding.Width + Spacing.X + 0.01f) / MathF.Max(1, Cell.X + Spacing.X))
            );
}

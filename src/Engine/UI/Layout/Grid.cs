/*
 * Derives rows and columns from the number of children and the width, then places cells by index.
 * ContentHeight and Arrange both ask ColumnsIn, so they agree on the rows when given the same
 * width.
 */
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
        List<UiRect> children = Take(place);
        // Without a fixed number, the grid asks for a single row of all children.
        int columns = Columns > 0 ? Columns : Math.Max(1, children.Count);
        Return(children);
        return Padding.Width + columns * (Cell.X + Spacing.X) - Spacing.X;
    }

    internal override float ContentHeight(UiRect place, float width)
    {
        List<UiRect> children = Take(place);
        int columns = ColumnsIn(width);
        // Rounds up: 7 children in 3 columns make 3 rows.
        int rows = (children.Count + columns - 1) / columns;
        Return(children);
        return Padding.Height + Math.Max(0, rows * (Cell.Y + Spacing.Y) - Spacing.Y);
    }

    internal override void Arrange(UiRect place)
    {
        List<UiRect> children = Take(place);
        int columns = ColumnsIn(place.Extent.X);
        // A single row that isn't full is aligned by its filled cells only.
        int inRow = Math.Min(columns, Math.Max(1, children.Count));
        int rows = (children.Count + columns - 1) / columns;
        Vector2 used = new Vector2(inRow, rows) * (Cell + Spacing) - Spacing;
        Vector2 left = place.Extent - new Vector2(Padding.Width, Padding.Height) - used;
        Vector2 from = new(Padding.Left + left.X * AlignX, Padding.Top + left.Y * AlignY);
        for (int i = 0; i < children.Count; i++)
        {
            Vector2 at = from + new Vector2(i % columns, i / columns) * (Cell + Spacing);
            children[i].Give(at.X, at.Y, Cell.X, Cell.Y);
        }
        Return(children);
    }

    /// <summary>
    /// At least 1, as callers divide by it. Three cells of 100 with spacing 10 need 320, and (320 +
    /// 10) / 110 is 3; the 0.01 keeps rounding errors from dropping a column.
    /// </summary>
    private int ColumnsIn(float width) =>
        Columns > 0
            ? Columns
            : Math.Max(
                1,
                (int)((width - Padding.Width + Spacing.X + 0.01f) / MathF.Max(1, Cell.X + Spacing.X))
            );
}

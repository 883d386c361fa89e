/*
 * Measures a row and places its children, with widths from Measure and Share. UiRect.Place calls
 * Arrange once the row has its own size, then places the children that Give has changed.
 * ContentHeight and Arrange build their Share alike, so for the same row width a child is measured
 * at the width it will get. Each method hands the list from Take back through Return.
 */
using System.Numerics;

namespace Engine;

/// <summary>Arranges children horizontally, from the left.</summary>
public class Row : Layout
{
    /// <summary>Children get the height of the row.</summary>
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
        // Spacing lies only between children; Math.Max keeps an empty row from subtracting one.
        float width = Padding.Width + Spacing.X * Math.Max(0, children.Count - 1);
        foreach (UiRect child in children)
            width += Measure.Width(child);
        Return(children);
        return width;
    }

    internal override float ContentHeight(UiRect place, float width)
    {
        List<UiRect> children = Take(place);
        Share share = new(children, width - Padding.Width - Spacing.X * (children.Count - 1));
        float height = 0f;
        foreach (UiRect child in children)
            height = MathF.Max(height, Measure.Height(child, share.Width(child)));
        Return(children);
        return height + Padding.Height;
    }

    internal override void Arrange(UiRect place)
    {
        List<UiRect> children = Take(place);
        Vector2 size = place.Extent;
        Share share = new(children, size.X - Padding.Width - Spacing.X * (children.Count - 1));
        // Left is nonzero only if no child grows; it is negative when the children are too wide,
        // which shifts the start the other way.
        float x = Padding.Left + share.Left * AlignX;
        float room = size.Y - Padding.Height;
        foreach (UiRect child in children)
        {
            float width = share.Width(child);
            float height = Stretch ? room : Measure.Height(child, width);
            child.Give(x, Padding.Top + (room - height) * AlignY, width, height);
            x += width + Spacing.X;
        }
        Return(children);
    }

    /// <summary>Distributes remaining or missing space to the children that grow.</summary>
    private readonly struct Share
    {
        private readonly float _each;

        public Share(List<UiRect> children, float room)
        {
            float left = room;
            float grow = 0f;
            foreach (UiRect child in children)
            {
                left -= Measure.Width(child);
                grow += child.Parts.Item?.Grow ?? 0;
            }
            // Room 100 with widths 30 and 40 and Grow 1 and 2 leaves 30, so 10 per unit and final
            // widths of 40 and 60. A shortage makes this negative and shrinks the same children.
            _each = grow > 0 ? left / grow : 0;
            Left = grow > 0 ? 0 : left;
        }

        public float Left { get; }

        public float Width(UiRect child) =>
            MathF.Max(0, Measure.Width(child) + _each * (child.Parts.Item?.Grow ?? 0));
    }
}

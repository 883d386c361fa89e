using System.Numerics;

namespace Engine;

/// <summary>
/// The base class of layouts, which arrange the children of their object. When disabled, the children stay where they
/// are.
/// </summary>
public abstract class Layout : Component
{
    [Authored]
    public Padding Padding
    {
        get;
        set
        {
            field = value;
            Changed();
        }
    }

    [Authored]
    public Vector2 Spacing
    {
        get;
        set
        {
            field = value;
            Changed();
        }
    }

    /// <summary>Alignment of the children if there is space left.</summary>
    [Authored]
    public Align Align
    {
        get;
        set
        {
            field = value;
            Changed();
        }
    }

    internal override void Joined() => UiRect.Of(Object);

    // A disabled layout has no content to measure.
    protected override void OnEnabled() => Changed();

    internal abstract float ContentWidth(UiRect place);
    internal abstract float ContentHeight(UiRect place, float width);
    internal abstract void Arrange(UiRect place);

    /// <summary>0 for left or top, 0.5 for the centre, 1 for right or bottom.</summary>
    private protected float AlignX => (int)Align % 3 * 0.5f;
    private protected float AlignY => (int)Align / 3 * 0.5f;

    private protected void Changed() => (Object?.PoseSource as UiRect)?.ContentChanged();

    /// <summary>The children that take part in the layout, in order.</summary>
    private protected static List<UiRect> Take(UiRect place)
    {
        List<UiRect> found = Pool.TryPop(out List<UiRect>? free) ? free : [];
        foreach (SceneObject child in place.Object.Children)
        {
            if (
                child.IsActive
                && !child.IsLeaving
                && child.PoseSource is UiRect rect
                && rect.Parts.Item is not { Ignore: true }
            )
                found.Add(rect);
        }
        return found;
    }

    private protected static void Return(List<UiRect> list)
    {
        list.Clear();
        Pool.Push(list);
    }

    private static readonly Stack<List<UiRect>> Pool = [];
}

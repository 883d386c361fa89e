using System.Numerics;

namespace Engine;

/// <summary>Places the children of its object. Switched off, it leaves them where they are.</summary>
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

    /// <summary>Where the children stand when there is room left.</summary>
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

    internal abstract float ContentWidth(UiRect place);
    internal abstract float ContentHeight(UiRect place, float width);
    internal abstract void Arrange(UiRect place);

    /// <summary>0 for left or top, 0.5, or 1.</summary>
    private protected float AlignX => (int)Align % 3 * 0.5f;
    private protected float AlignY => (int)Align / 3 * 0.5f;

    private protected void Changed() => (Object?.PoseSource as UiRect)?.ContentChanged();

    /// <summary>The children that take part, in order.</summary>
    private protected static List<UiRect> Take(UiRect place)
    {
        var found = Pool.TryPop(out var free) ? free : [];
        foreach (var child in place.Object.Children)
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

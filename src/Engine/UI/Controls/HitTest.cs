using System.Numerics;

namespace Engine;

/// <summary>
/// Finds what a pointer touches: the graphic drawn last under it that takes pointers. A canvas, raycaster or group
/// that is off, or a mask elsewhere, hides all below it from pointers.
/// </summary>
static class HitTest
{
    private static readonly List<Canvas> Layers = [];
    private static readonly Comparison<Canvas> TopFirst = (a, b) =>
        a.Order != b.Order ? b.Order.CompareTo(a.Order) : -ComparePlaces(a.Object, b.Object);

    public static Graphic? At(Vector2 point)
    {
        UiLayout.Settle();
        Layers.Clear();
        foreach (var canvas in Canvas.All)
        {
            if (canvas.Exists() && canvas.IsRunning && !canvas.InWorld && IsLayer(canvas))
                Layers.Add(canvas);
        }
        Layers.Sort(TopFirst);
        foreach (var canvas in Layers)
        {
            var isOpen = true;
            if (!IsShown(canvas.Object.Parent, point, ref isOpen))
                continue;
            if (Search(canvas.Object, point, isOpen, canvas) is { } hit)
                return hit;
        }
        return null;
    }

    /// <summary>Drawn by its own order; other canvases are drawn where they stand in the tree.</summary>
    private static bool IsLayer(Canvas canvas) => canvas.Order != 0 || canvas.IsRoot;

    /// <summary>What the objects above a layer say, from the top down.</summary>
    private static bool IsShown(SceneObject? above, Vector2 point, ref bool isOpen) =>
        above == null || (IsShown(above.Parent, point, ref isOpen) && Enter(above, point, ref isOpen));

    private static bool Enter(SceneObject o, Vector2 point, ref bool isOpen)
    {
        if (o.IsLeaving || o.PoseSource is not UiRect rect)
            return !o.IsLeaving;
        var parts = rect.Parts;
        if (parts.Canvas is { IsEnabled: false } || parts.Raycaster is { IsEnabled: false })
            return false;
        if (parts.Mask is { IsEnabled: true } && !rect.Contains(point))
            return false;
        if (parts.Group is { IsEnabled: true } group)
            isOpen = group.Blocks && (isOpen || group.IgnoresParents);
        return true;
    }

    private static Graphic? Search(SceneObject o, Vector2 point, bool isOpen, Canvas layer)
    {
        if (!o.IsActiveInTree || !Enter(o, point, ref isOpen))
            return null;
        var parts = (o.PoseSource as UiRect)?.Parts;
        if (parts?.Canvas is { } canvas && canvas != layer && (canvas.InWorld || IsLayer(canvas)))
            return null;
        for (var i = o.Children.Count - 1; i >= 0; i--)
        {
            if (Search(o.Children[i], point, isOpen, layer) is { } hit)
                return hit;
        }
        if (!isOpen || parts == null)
            return null;
        for (var i = parts.Graphics.Length - 1; i >= 0; i--)
        {
            var graphic = parts.Graphics[i];
            if (graphic.IsRunning && graphic.IsTarget && graphic.Rect.Contains(point))
                return graphic;
        }
        return null;
    }

    /// <summary>By the order in which a walk through the tree meets them.</summary>
    private static int ComparePlaces(SceneObject a, SceneObject b)
    {
        var (deepA, deepB) = (Depth(a), Depth(b));
        var (x, y) = (a, b);
        for (; Depth(x) > deepB; x = x.Parent!) { }
        for (; Depth(y) > deepA; y = y.Parent!) { }
        if (x == y)
            return deepA.CompareTo(deepB);
        while (x.Parent != y.Parent)
            (x, y) = (x.Parent!, y.Parent!);
        return x.Index.CompareTo(y.Index);
    }

    private static int Depth(SceneObject o)
    {
        var depth = 0;
        for (var above = o.Parent; above != null; above = above.Parent)
            depth++;
        return depth;
    }
}

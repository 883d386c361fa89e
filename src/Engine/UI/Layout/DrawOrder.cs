/*
 * Flattens the trees of UI objects into Items and the masks they refer to by index, Clips. Gather
 * adds a layer for each shown outermost canvas, then repeatedly picks the lowest remaining layer
 * and walks its tree, during which nested canvases with their own order add further layers. Find
 * reads the lists that the last Gather left. Opacity, pointer state and clip index pass down the
 * recursion by value, so siblings don't affect each other.
 */
using System.Numerics;

namespace Engine;

/// <summary>
/// All visible graphics from back to front. Painting uses this order, the search for pointer targets the reverse one.
/// </summary>
internal sealed class DrawOrder
{
    /// <summary>
    /// Canvases in the world come first and so lie behind the others. Number is the count of layers
    /// at the time of adding, so ties keep that order despite the swaps in Gather.
    /// </summary>
    private static readonly Comparison<Layer> ByOrder = (a, b) =>
        a.InWorld != b.InWorld ? (a.InWorld ? -1 : 1)
        : a.Order != b.Order ? a.Order.CompareTo(b.Order)
        : a.Number.CompareTo(b.Number);

    private readonly List<Layer> _layers = [];

    public List<DrawItem> Items { get; } = [];
    public List<ClipItem> Clips { get; } = [];

    public void Clear()
    {
        Items.Clear();
        Clips.Clear();
        _layers.Clear();
    }

    public void Gather()
    {
        UiLayout.Refresh();
        Clear();
        float height = App.ScreenSize.Y;
        SortCanvases();
        foreach (Canvas canvas in Canvas.All)
        {
            // A canvas below another is reached by walking the outer one; adding it here too would
            // draw it twice.
            if (!IsShown(canvas) || IsBelowCanvas(canvas.Object.Parent))
                continue;
            if (canvas.InWorld)
                AddInWorld(canvas, height);
            else
                Add(
                    canvas,
                    UiLayout.Flat(canvas.Object.World) * new Matrix3x2(1, 0, 0, -1, 0, height),
                    new(1, true, -1)
                );
        }
        // Nested canvases with their own order are found during the loop and appended.
        for (int done = 0; done < _layers.Count; )
        {
            // Selects the lowest layer anew each time, since a walk can append more. With an outer
            // order of 5 and a nested one of 2, the outer is still drawn first.
            int next = done;
            for (int i = done + 1; i < _layers.Count; i++)
            {
                if (ByOrder(_layers[i], _layers[next]) < 0)
                    next = i;
            }
            (_layers[done], _layers[next]) = (_layers[next], _layers[done]);
            Layer layer = _layers[done++];
            Walk((UiRect)layer.Canvas.Object.PoseSource!, layer.Place, layer.State, true);
        }
    }

    /// <summary>The topmost graphic that receives pointer events at a point, in pixels with y down.</summary>
    public Graphic? Find(Vector2 point)
    {
        for (int i = Items.Count - 1; i >= 0; i--)
        {
            DrawItem item = Items[i];
            if (!item.TakesPointers || !IsInside(item.Place, item.Size, point))
                continue;
            int clip = item.Clip;
            // Climbs outward while the masks contain the point. Reaching −1 means that all do;
            // otherwise the item is cut off here and the search goes on behind it.
            while (clip >= 0 && IsInside(Clips[clip].Place, Clips[clip].Size, point))
                clip = Clips[clip].Outer;
            if (clip < 0)
                return item.Graphic;
        }
        return null;
    }

    private static bool IsInside(in Matrix3x2 place, Vector2 size, Vector2 point)
    {
        // A rectangle scaled to zero has no inverse and contains no point.
        if (!Matrix3x2.Invert(place, out Matrix3x2 back))
            return false;
        Vector2 p = Vector2.Transform(point, back);
        return p.X >= 0 && p.Y >= 0 && p.X < size.X && p.Y < size.Y;
    }

    // Sorted by their place in the tree, which rarely changes, so usually one comparison per neighbour is enough.
    private static void SortCanvases()
    {
        List<Canvas> all = Canvas.All;
        all.RemoveAll(static c => !c.Exists());
        for (int i = 1; i < all.Count; i++)
        {
            Canvas canvas = all[i];
            int to = i;
            while (to > 0 && IsBefore(canvas.Object, all[to - 1].Object))
                to--;
            if (to == i)
                continue;
            all.RemoveAt(i);
            all.Insert(to, canvas);
        }
    }

    private static bool IsBefore(SceneObject a, SceneObject b)
    {
        (int deepA, int deepB) = (Depth(a), Depth(b));
        (SceneObject x, SceneObject y) = (a, b);
        // Lifts the deeper object to the depth of the other. If they meet, one is the ancestor and
        // comes first; otherwise both climb until they are siblings, whose Index decides.
        for (int i = deepA; i > deepB; i--)
            x = x.Parent!;
        for (int i = deepB; i > deepA; i--)
            y = y.Parent!;
        if (x == y)
            return deepA < deepB;
        while (x.Parent != y.Parent)
            (x, y) = (x.Parent!, y.Parent!);
        return x.Index < y.Index;
    }

    private static int Depth(SceneObject o)
    {
        int depth = 0;
        for (SceneObject? above = o.Parent; above != null; above = above.Parent)
            depth++;
        return depth;
    }

    private static bool IsShown(Canvas canvas) =>
        canvas.IsEnabled && canvas.Object.IsActiveInTree && !canvas.Object.IsLeaving;

    /// <summary>
    /// A disabled canvas counts too, so hiding an outer canvas doesn't turn the nested ones into
    /// layers of their own.
    /// </summary>
    private static bool IsBelowCanvas(SceneObject? above)
    {
        for (; above != null; above = above.Parent)
        {
            if (above.PoseSource is UiRect { Parts.Canvas: not null })
                return true;
        }
        return false;
    }

    private void Add(Canvas canvas, in Matrix3x2 place, in State state) =>
        _layers.Add(new(canvas, canvas.InWorld, canvas.Order, _layers.Count, place, state));

    private void AddInWorld(Canvas canvas, float height)
    {
        if (PlaceInWorld(canvas) is { } place)
            Add(canvas, place * new Matrix3x2(1, 0, 0, -1, 0, height), new(1, true, -1));
    }

    /// <summary>
    /// The transform of a canvas in the game world to pixels with y up: facing the camera and scaled by distance.
    /// </summary>
    public static Matrix3x2? PlaceInWorld(Canvas canvas)
    {
        Camera? camera = Camera.Main;
        if (!camera.Exists())
            return null;
        (Vector3 at, Vector2 size) = (canvas.Object.Position, App.ScreenSize);
        Vector3 middle = camera.ToView(at);
        if (middle.Z <= 0)
            return null;
        // The distance on screen to a point beside the canvas gives the pixels per metre there:
        // from 0.5 to 0.6 in a window 1600 wide is 160, and a world scale of 0.01 makes it 1.6 per
        // unit.
        Vector3 beside = camera.ToView(at + camera.Object.Right);
        float scale = (beside.X - middle.X) * size.X * canvas.Object.WorldScale.X;
        return new(scale, 0, 0, scale, middle.X * size.X, middle.Y * size.Y);
    }

    private void Walk(UiRect rect, Matrix3x2 place, State state, bool isTop)
    {
        SceneObject o = rect.Object;
        UiParts parts = rect.Parts;
        if (parts.Canvas is { } canvas && !isTop)
        {
            if (!canvas.IsEnabled)
                return;
            // Deferred before its own group and mask are applied, since the later walk does that.
            // That walk passes isTop, or the canvas would be deferred again without end.
            if (canvas.Order != 0)
            {
                Add(canvas, place, state);
                return;
            }
        }
        if (parts.Group is { IsEnabled: true } group)
        {
            // Nested groups multiply, so 0.5 within 0.5 gives 0.25. Ignoring the parents resets
            // opacity and pointers, but the enclosing mask still cuts.
            state = group.IgnoresParents
                ? new(group.Alpha, group.Blocks, state.Clip)
                : new(state.Alpha * group.Alpha, state.TakesPointers && group.Blocks, state.Clip);
        }
        if (parts.Raycaster is { IsEnabled: false })
            state = state with { TakesPointers = false };
        Vector2 size = rect.Extent;
        Vector2 pivot = rect.Pivot;
        // Moves the origin from the pivot to the upper left corner and turns y down: for 200 × 100
        // with a centred pivot, (0, 0) becomes (−100, 50) before place applies.
        Matrix3x2 corner = new Matrix3x2(1, 0, 0, -1, -pivot.X * size.X, (1 - pivot.Y) * size.Y) * place;
        Mask? mask = parts.Mask is { IsEnabled: true } m ? m : null;
        if (mask != null)
        {
            float radius = mask.Radius;
            if (radius < 0)
                radius =
                    parts.Graphics.Length > 0 && parts.Graphics[0] is Image { PanelStyle: { } style }
                        ? PanelPainter.Radius(style, size.X, size.Y)
                        : 0;
            // Added before the graphics, so the mask cuts those of its own object too. Outer is
            // the index of an earlier entry, which lets the climb in Find end.
            Clips.Add(new(state.Clip, corner, size, radius));
            state = state with { Clip = Clips.Count - 1 };
        }
        // A mask with a hidden graphic still receives pointer events.
        float alpha = mask is { ShowsGraphic: false } ? 0 : state.Alpha;
        foreach (Graphic graphic in parts.Graphics)
        {
            if (graphic.IsEnabled)
                Items.Add(
                    new(graphic, corner, size, alpha, state.Clip, state.TakesPointers && graphic.IsTarget)
                );
        }
        WalkBelow(o, place, state);
    }

    private void WalkBelow(SceneObject o, in Matrix3x2 place, in State state)
    {
        IReadOnlyList<SceneObject> children = o.Children;
        for (int i = 0; i < children.Count; i++)
        {
            SceneObject child = children[i];
            if (!child.IsActive || child.IsLeaving)
                continue;
            // Row vectors: the child's own transform applies first, then its parent's. Objects
            // without a rectangle still pass theirs on to what is below them.
            Matrix3x2 below = Local(child) * place;
            if (child.PoseSource is UiRect rect)
                Walk(rect, below, state, false);
            else if (child.Children.Count > 0)
                WalkBelow(child, below, state);
        }
    }

    private static Matrix3x2 Local(SceneObject o)
    {
        (Vector3 p, Vector3 s, Quaternion q) = (o.LocalPosition, o.LocalScale, o.LocalRotation);
        if (q.IsIdentity)
            return new(s.X, 0, 0, s.Y, p.X, p.Y);
        // Keeps only x and y of the rotated axes, so a tilt out of the plane shortens the
        // rectangle, without perspective.
        Vector3 x = Vector3.Transform(new(s.X, 0, 0), q);
        Vector3 y = Vector3.Transform(new(0, s.Y, 0), q);
        return new(x.X, x.Y, y.X, y.Y, p.X, p.Y);
    }

    private readonly record struct State(float Alpha, bool TakesPointers, int Clip);

    private readonly record struct Layer(
        Canvas Canvas,
        bool InWorld,
        int Order,
        int Number,
        Matrix3x2 Place,
        State State
    );
}

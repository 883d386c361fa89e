namespace Game.UI;

/// <summary>Where an icon stands for a place in the world: over it, or at the edge, on its side.</summary>
public static class OnScreenIconsPositionHelper
{
    /// <summary>A camera as it was when this was made.</summary>
    public readonly struct CameraData(Camera camera)
    {
        public readonly Camera camera = camera;
        public readonly Vector3 position = camera.Object.Position;
        public readonly Vector3 forward = camera.Object.Forward;
    }

    /// <param name="position">From the middle of the view, whose sides are 1.</param>
    /// <param name="angle">Of the edge it was pushed to: 0 below, 90 right, 180 above, 270 left.</param>
    public readonly record struct IconPositionInfo(Vector2 position, float angle, bool outOfView);

    /// <param name="offset">Canvas units that the icon stands off its target.</param>
    /// <param name="iconRoot">Its anchors bound the area for icons.</param>
    public static IconPositionInfo GetIconPosition(
        Vector3 targetPosition,
        Vector2 offset,
        in CameraData cameraData,
        UiRect parentCanvas,
        UiRect iconRoot
    )
    {
        Vector2 size = parentCanvas.Rect.Size;
        Vector3 view = cameraData.camera.ToView(targetPosition);
        Vector2 at = new Vector2(view.X, view.Y) + (size.X > 0 && size.Y > 0 ? offset / size : default);
        return Place(
            at,
            Vector3.Dot(cameraData.forward, targetPosition - cameraData.position) < 0,
            iconRoot.AnchorMin,
            iconRoot.AnchorMax
        );
    }

    /// <summary>Draws a pointer back towards the middle until no panel that is shown lies before it.</summary>
    /// <param name="at">Canvas units from the middle.</param>
    /// <param name="margin">Canvas units to keep away.</param>
    public static Vector2 KeepClear(Vector2 at, UiRect canvas, UiRect[] panels, float margin)
    {
        foreach (UiRect panel in panels)
        {
            if (!panel.Object.IsActiveInTree || panel.Object.Get<CanvasGroup>() is { Alpha: 0 })
                continue;
            Vector2 min = OnCanvas(panel, panel.Rect.Min) - new Vector2(margin),
                max = OnCanvas(panel, panel.Rect.Min + panel.Rect.Size) + new Vector2(margin);
            at *= FreePart(at, min, max);
        }
        return at;

        Vector2 OnCanvas(UiRect panel, Vector2 corner) =>
            canvas.Object.ToLocal(panel.Object.ToWorld(new(corner, 0))).AsVector2() - canvas.Rect.Center;
    }

    /// <summary>How much of a way from the middle lies before a box; all of it if the box is not in the way.</summary>
    internal static float FreePart(Vector2 way, Vector2 min, Vector2 max)
    {
        Vector2 one = min / way,
            other = max / way;
        float enters = MathF.Max(MathF.Min(one.X, other.X), MathF.Min(one.Y, other.Y)),
            leaves = MathF.Min(MathF.Max(one.X, other.X), MathF.Max(one.Y, other.Y));
        return enters is > 0 and < 1 && enters <= leaves ? enters : 1;
    }

    /// <param name="at">In the view, from its lower left.</param>
    internal static IconPositionInfo Place(Vector2 at, bool isBehind, Vector2 min, Vector2 max)
    {
        Vector2 middle = new(0.5f);
        Vector2 way = at - middle;
        if (!isBehind && at.X >= min.X && at.X <= max.X && at.Y >= min.Y && at.Y <= max.Y)
            return new(way, 0, false);

        float top = max.Y - 0.5f,
            bottom = min.Y - 0.5f;
        float x,
            y,
            side;
        if (way.X == 0)
            // Straight above or below no slope says which.
            (x, y, side) = way.Y > 0 ? (0, top, 180f) : (0, bottom, 0f);
        else
        {
            float slope = way.Y / way.X;
            (x, side) = way.X > 0 ? (max.X - 0.5f, 90f) : (min.X - 0.5f, 270f);
            y = x * slope;
            if (y > 0.5f)
                (x, y, side) = (top / slope, top, 180);
            if (y < -0.5f)
                (x, y, side) = (bottom / slope, bottom, 0);
            y = Math.Clamp(y, bottom, top);
        }
        if (isBehind)
        {
            // Behind the camera left and right, above and below have changed places.
            (x, y) = (-x, -y);
            if (side != 0)
                side -= 180;
        }
        return new(new(x, y), side, true);
    }
}

namespace Game.UI;

/// <summary>
/// Calculates screen positions of icons for positions in the world: above the target, or at the screen edge in its
/// direction.
/// </summary>
public static class OnScreenIconsPositionHelper
{
    /// <summary>A snapshot of a camera's projection.</summary>
    public readonly struct CameraData(Camera camera)
    {
        public readonly Camera camera = camera;
        public readonly Vector3 position = camera.Object.Position;
        public readonly Vector3 forward = camera.Object.Forward;
    }

    /// <param name="position">Relative to the centre of the view, in fractions of its size.</param>
    /// <param name="angle">Direction of the screen edge: 0 bottom, 90 right, 180 top, 270 left.</param>
    public readonly record struct IconPositionInfo(Vector2 position, float angle, bool outOfView);

    /// <param name="offset">Distance in canvas units between the icon and its target.</param>
    /// <param name="iconRoot">Its anchors limit the area for icons.</param>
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

    /// <summary>Moves an indicator towards the centre until it covers no visible panel.</summary>
    /// <param name="at">Canvas units from the centre.</param>
    /// <param name="margin">Minimum distance in canvas units.</param>
    public static Vector2 KeepClear(Vector2 at, UiRect canvas, UiRect[] panels, float margin)
    {
        foreach (UiRect panel in panels)
        {
            if (!panel.Object.IsActiveInTree || panel.Object.Get<CanvasGroup>() is { Alpha: 0 })
                continue;
            Vector2 min = OnCanvas(panel, panel.Rect.Min) - new Vector2(margin),
                max = OnCanvas(panel, panel.Rect.Min + panel.Rect.Size) + new Vector2(margin);
            at *= GetFreeFraction(at, min, max);
        }
        return at;

        Vector2 OnCanvas(UiRect panel, Vector2 corner) =>
            canvas.Object.ToLocal(panel.Object.ToWorld(new(corner, 0))).AsVector2() - canvas.Rect.Center;
    }

    /// <summary>
    /// The fraction of a line from the centre that lies before a box; 1 if the line doesn't hit the box.
    /// </summary>
    internal static float GetFreeFraction(Vector2 way, Vector2 min, Vector2 max)
    {
        Vector2 one = min / way,
            other = max / way;
        float enters = MathF.Max(MathF.Min(one.X, other.X), MathF.Min(one.Y, other.Y)),
            leaves = MathF.Min(MathF.Max(one.X, other.X), MathF.Max(one.Y, other.Y));
        return enters is > 0 and < 1 && enters <= leaves ? enters : 1;
    }

    /// <param name="at">In viewport coordinates, from the lower left.</param>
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
            // Directly above or below, the slope is undefined.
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
            // Behind the camera, the projection is mirrored on both axes.
            (x, y) = (-x, -y);
            if (side != 0)
                side -= 180;
        }
        return new(new(x, y), side, true);
    }
}

using System.Numerics;

namespace Engine;

/// <summary>Updates outdated layouts, on demand or before painting.</summary>
public static class UiLayout
{
    private static readonly List<UiRect> Stale = [];
    private static readonly DrawOrder Order = new();
    private static bool _isSettling;

    /// <summary>The topmost graphic that receives pointer events at a point of the window.</summary>
    public static Graphic? Hit(Vector2 screen)
    {
        Order.Gather();
        return Order.Find(new(screen.X, App.ScreenSize.Y - screen.Y));
    }

    internal static void Add(UiRect rect) => Stale.Add(rect);

    internal static void Reset()
    {
        Stale.Clear();
        Canvas.All.Clear();
        Order.Clear();
        _isSettling = false;
    }

    /// <summary>Forgets destroyed elements. Without a window no frame does it.</summary>
    internal static void Clean()
    {
        Canvas.All.RemoveAll(static canvas => !canvas.Exists());
        Stale.RemoveAll(static rect => !rect.Exists());
    }

    internal static void Refresh()
    {
        if (Stale.Count == 0 || _isSettling)
            return;
        _isSettling = true;
        try
        {
            for (int i = 0; i < Stale.Count; i++)
            {
                UiRect rect = Stale[i];
                if (!rect.Exists() || !rect.IsStale)
                    continue;
                // The topmost outdated ancestor is laid out first and includes this rectangle if it is affected.
                UiRect top = rect;
                for (UiRect? above = rect.Above; above != null; above = above.Above)
                {
                    if (above.IsStale)
                        top = above;
                }
                top.Place();
                if (rect.IsStale)
                    i--;
            }
        }
        finally
        {
            Stale.Clear();
            _isSettling = false;
        }
    }

    internal static Vector2 ToLocal(UiRect rect, Vector2 screen) =>
        Matrix3x2.Invert(ToScreen(rect), out Matrix3x2 back)
            ? Vector2.Transform(screen, back)
            : new(float.NaN);

    /// <summary>The bounding box of a rectangle, in window pixels.</summary>
    internal static Rect Bounds(UiRect rect)
    {
        Rect own = rect.Rect;
        Matrix3x2 place = ToScreen(rect);
        (Vector2 min, Vector2 max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        for (int corner = 0; corner < 4; corner++)
        {
            Vector2 p = Vector2.Transform(
                new(own.X + (corner & 1) * own.Width, own.Y + (corner >> 1) * own.Height),
                place
            );
            min = Vector2.Min(min, p);
            max = Vector2.Max(max, p);
        }
        return new(min.X, min.Y, max.X - min.X, max.Y - min.Y);
    }

    /// <summary>Transform from a rectangle's local space to window pixels.</summary>
    private static Matrix3x2 ToScreen(UiRect rect)
    {
        Matrix4x4 world = rect.Object.World;
        for (UiRect? above = rect; above != null; above = above.Above)
        {
            if (above.Parts.Canvas is not { InWorld: true } canvas)
                continue;
            if (
                DrawOrder.PlaceInWorld(canvas) is not { } place
                || !Matrix4x4.Invert(canvas.Object.World, out Matrix4x4 back)
            )
                return default;
            return Flat(world * back) * place;
        }
        return Flat(world);
    }

    internal static Matrix3x2 Flat(in Matrix4x4 m) => new(m.M11, m.M12, m.M21, m.M22, m.M41, m.M42);
}

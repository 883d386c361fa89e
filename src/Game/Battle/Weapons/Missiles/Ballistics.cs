namespace Game;

/// <summary>How fast a body must be thrown to come down where it should.</summary>
public static class Ballistics
{
    /// <param name="way">To where it shall land.</param>
    /// <param name="angle">Of the throw, degrees above the horizon.</param>
    /// <param name="speed">Instead of the one that lands it exactly there.</param>
    public static Vector3 GetVelocity(Vector3 way, float angle, float? speed = null)
    {
        float flat = new Vector2(way.X, way.Z).Length();
        float a = float.DegreesToRadians(Math.Clamp(angle, 1, 89));
        // A target far below would need no speed at all.
        float reach = MathF.Max(flat + way.Y / MathF.Tan(a), 0.25f * flat + 0.01f);
        Vector3 direction = Vector3.Normalize(new(way.X, flat * MathF.Tan(a) + 0.001f, way.Z));
        return direction * (speed ?? MathF.Sqrt(reach * -Physics.Gravity.Y / MathF.Sin(2 * a)));
    }
}

namespace Game;

/// <summary>Calculates the velocity with which a body must be thrown to land at a target.</summary>
public static class Ballistics
{
    /// <param name="way">The vector from the start to the target.</param>
    /// <param name="angle">The angle of the throw above the horizon, in degrees.</param>
    /// <param name="speed">If given, used instead of the calculated speed. The body then may miss the target.</param>
    public static Vector3 GetVelocity(Vector3 way, float angle, float? speed = null)
    {
        float flat = new Vector2(way.X, way.Z).Length();
        float a = float.DegreesToRadians(Math.Clamp(angle, 1, 89));
        // If the target is far below, the calculated distance could be zero or negative, so there is a minimum.
        float reach = MathF.Max(flat + way.Y / MathF.Tan(a), 0.25f * flat + 0.01f);
        Vector3 direction = Vector3.Normalize(new(way.X, flat * MathF.Tan(a) + 0.001f, way.Z));
        return direction * (speed ?? MathF.Sqrt(reach * -Physics.Gravity.Y / MathF.Sin(2 * a)));
    }
}

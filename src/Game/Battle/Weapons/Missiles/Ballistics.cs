namespace Game;

/// <summary>Computes the initial velocity of a ballistic trajectory.</summary>
public static class Ballistics
{
    /// <param name="way">Offset from the start to the target.</param>
    /// <param name="angle">Launch angle in degrees above the horizon.</param>
    /// <param name="speed">Replaces the speed needed to hit the target exactly.</param>
    public static Vector3 GetVelocity(Vector3 way, float angle, float? speed = null)
    {
        float flat = new Vector2(way.X, way.Z).Length();
        float a = float.DegreesToRadians(Math.Clamp(angle, 1, 89));
        // Keep a minimum, as the formula gives no speed for a target far below.
        float reach = MathF.Max(flat + way.Y / MathF.Tan(a), 0.25f * flat + 0.01f);
        Vector3 direction = Vector3.Normalize(new(way.X, flat * MathF.Tan(a) + 0.001f, way.Z));
        return direction * (speed ?? MathF.Sqrt(reach * -Physics.Gravity.Y / MathF.Sin(2 * a)));
    }
}

namespace Game;

/// <summary>Calculates the velocity with which a body must be thrown to land at a target.</summary>
public static class Ballistics
{
    /// <param name="way">The vector from the start to the target.</param>
    /// <param name="angle">The angle of the throw above the line to the target, in degrees.</param>
    /// <param name="speed">If given, used instead of the calculated speed. The body then may miss the target.</param>
    public static Vector3 GetVelocity(Vector3 way, float angle, float? speed = null)
    {
        float distance = MathF.Max(0.01f, new Vector2(way.X, way.Z).Length());
        float slope = way.Y / distance;
        float steepness = Trig.Atan(slope) + float.DegreesToRadians(Math.Clamp(angle, 1, 89));
        float rise = Trig.Tan(MathF.Min(steepness, float.DegreesToRadians(89)));
        // While it covers the distance, gravity must pull it down from the line of the throw to the target.
        float fall = MathF.Max(0.01f, rise - slope) * distance;
        float time = MathF.Sqrt(2 * fall / -Physics.Gravity.Y);
        Vector3 velocity = new Vector3(way.X, rise * distance, way.Z) / time;
        return speed == null ? velocity : Vector3.Normalize(velocity) * speed.Value;
    }
}

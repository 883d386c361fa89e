namespace Engine;

/// <summary>
/// Trigonometry that gives the same results on all systems, so that a battle is the same, too. The last digits of <see
/// cref="MathF"/> differ, but not after rounding from double precision.
/// </summary>
public static class Trig
{
    public static float Sin(float angle) => (float)Math.Sin(angle);

    public static float Cos(float angle) => (float)Math.Cos(angle);

    public static (float Sin, float Cos) SinCos(float angle) => (Sin(angle), Cos(angle));

    public static float Tan(float angle) => (float)Math.Tan(angle);

    public static float Asin(float sine) => (float)Math.Asin(sine);

    public static float Acos(float cosine) => (float)Math.Acos(cosine);

    public static float Atan(float tangent) => (float)Math.Atan(tangent);

    public static float Atan2(float y, float x) => (float)Math.Atan2(y, x);
}

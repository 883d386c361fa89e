namespace Utils;

/// <summary>Maps slip to friction with a precomputed curve.</summary>
public sealed class KWheelFrictionCurve
{
    private const int PRECALC_SIZE = 1000;
    private const float MAX_SLIP = 10;

    private readonly float[] _curve = new float[PRECALC_SIZE];

    /// <param name="c">Stiffness, shape, peak and curvature of the Pacejka formula.</param>
    public KWheelFrictionCurve(Vector4 c)
    {
        for (int i = 0; i < PRECALC_SIZE; i++)
        {
            float slip = i * MAX_SLIP / PRECALC_SIZE;
            _curve[i] = c.Z * Trig.Sin(c.Y * Trig.Atan(c.X * (1 - c.W) * slip + c.W * Trig.Atan(c.X * slip)));
        }
    }

    public float GetFriction(float slip) =>
        _curve[(int)MathF.Min(MathF.Abs(slip) * PRECALC_SIZE / MAX_SLIP, PRECALC_SIZE - 1)];
}

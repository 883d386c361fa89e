namespace Utils;

/// <summary>
/// The cone used for weapon spread, melee hits and aiming: its apex is the object's position, its axis the forward
/// direction.
/// </summary>
public sealed class EllipticCone : Component
{
    [Authored]
    private float _height = 1;

    [Authored]
    private float _horizontalFlatness;

    [Authored]
    private float _horizontalAngle = 45;

    [Authored]
    private float _verticalAngle = 45;

    public float Height
    {
        get => _height;
        set => _height = value;
    }

    /// <summary>0 flattens the whole cone to a triangle, 1 leaves it unchanged.</summary>
    public float HorizontalFlatness
    {
        get => _horizontalFlatness;
        set => _horizontalFlatness = value;
    }

    /// <summary>Half the opening angle, in degrees.</summary>
    public float HorizontalAngle
    {
        get => _horizontalAngle;
        set => _horizontalAngle = value;
    }

    /// <summary>Half the opening angle, in degrees.</summary>
    public float VerticalAngle
    {
        get => _verticalAngle;
        set => _verticalAngle = value;
    }

    public void Lerp(EllipticCone a, EllipticCone b, float t)
    {
        t = Math.Clamp(t, 0, 1);
        _height = a._height + (b._height - a._height) * t;
        _horizontalFlatness = a._horizontalFlatness + (b._horizontalFlatness - a._horizontalFlatness) * t;
        _horizontalAngle = a._horizontalAngle + (b._horizontalAngle - a._horizontalAngle) * t;
        _verticalAngle = a._verticalAngle + (b._verticalAngle - a._verticalAngle) * t;
    }

    public void Mult(EllipticCone a, float t)
    {
        t = Math.Clamp(t, 0, 1);
        _height *= 1 + (a._height - 1) * t;
        _horizontalFlatness *= 1 + (a._horizontalFlatness - 1) * t;
        _horizontalAngle *= 1 + (a._horizontalAngle - 1) * t;
        _verticalAngle *= 1 + (a._verticalAngle - 1) * t;
    }

    /// <summary>
    /// Half the opening angle in a direction around the axis: vertical at 0, horizontal at 90 degrees.
    /// </summary>
    public float GetBaseAngle(float angle, float hm = 1, float vm = 1)
    {
        float h = _horizontalAngle * hm;
        float v = _verticalAngle * vm;
        // The formula would divide zero by zero for a flat cone, such as that of a weapon without spread.
        if (angle % 180 == 0)
            return v;
        if (angle % 90 == 0)
            return h;
        (float sin, float cos) = Trig.SinCos(angle * 0.017453292f);
        float length = MathF.Sqrt(h * cos * (h * cos) + v * sin * (v * sin));
        return length > 0 ? h * v / length : 0;
    }

    public bool IsInside(Vector3 position, float hm = 1, float vm = 1, float lm = 1)
    {
        float length = _height * lm;
        Vector3 p = Object.ToLocal(position);
        if (p.Z < 0 || p.Length() > length)
            return false;
        float fromAxis = Trig.Atan2(new Vector2(p.X, p.Y).Length(), p.Z) * 57.29578f;
        if (fromAxis > GetBaseAngle(p.Y < 0 ? 180 : 0, hm, vm))
            return false;
        float side = HalfWidth(length, GetBaseAngle(90, hm, vm));
        if (MathF.Abs(p.X) > side)
            return false;
        float flat = length * (1 - _horizontalFlatness);
        return p.Z >= flat
            || IsPointInTriangle(
                new Vector2(p.X, p.Z),
                Vector2.Zero,
                new Vector2(side, flat),
                new Vector2(-side, flat)
            );
    }

    public static bool IsPointInTriangle(Vector2 pt, Vector2 v1, Vector2 v2, Vector2 v3)
    {
        bool b1 = Sign(pt, v1, v2) < 0;
        bool b2 = Sign(pt, v2, v3) < 0;
        bool b3 = Sign(pt, v3, v1) < 0;
        return b1 == b2 && b2 == b3;
    }

    public static float Sign(Vector2 p1, Vector2 p2, Vector2 p3) =>
        (p1.X - p3.X) * (p2.Y - p3.Y) - (p2.X - p3.X) * (p1.Y - p3.Y);

    /// <summary>
    /// Returns a random world point on the cone's far end. Always takes two numbers from the shared generator, which
    /// has the same seed on all peers.
    /// </summary>
    public Vector3 GetRandomDirection(
        float hm = 1,
        float vm = 1,
        float lm = 1,
        bool useXDistribution = false,
        float xValue = 0
    )
    {
        float r = MathF.Sqrt(Rng.Shared.Value);
        (float sin, float cos) = Trig.SinCos(2 * Rng.Shared.Value * 3.1415927f);
        float x = r * cos;
        float y = r * sin;
        if (useXDistribution)
        {
            x = 2 * xValue - 1;
            float room = MathF.Sqrt(MathF.Max(0, 1 - x * x));
            y = Math.Clamp(y, -room, room);
        }
        float length = _height * lm;
        x *= HalfWidth(length, GetBaseAngle(90, hm, vm));
        y *= HalfWidth(length, GetBaseAngle(0, hm, vm));
        float z = MathF.Sqrt(MathF.Max(0, length * length - x * x - y * y));
        return Object.ToWorld(new Vector3(x, y, z));
    }

    public void LookAt(Vector3 point) => Object.LookAt(point);

    private static float HalfWidth(float length, float angle) =>
        MathF.Abs(length * Trig.Sin(angle * 0.017453292f));
}

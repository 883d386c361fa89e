using System.Numerics;

namespace Engine;

/// <summary>Interpolation, smoothing, and rotations from directions.</summary>
public static class Ease
{
    public const float Degrees = 180 / MathF.PI;

    /// <summary>Follows a target like a critically damped spring, in about <paramref name="time"/> seconds.</summary>
    public static float Damp(float now, float to, ref float speed, float time, float maxSpeed, float dt)
    {
        if (dt <= 0)
            return now;
        time = MathF.Max(0.0001f, time);
        float omega = 2 / time;
        float x = omega * dt;
        float decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
        float reach = maxSpeed * time;
        float way = Math.Clamp(now - to, -reach, reach);
        float goal = now - way;
        float push = (speed + omega * way) * dt;
        speed = (speed - omega * push) * decay;
        float result = goal + (way + push) * decay;
        // Don't overshoot the target.
        if (to - now > 0 == result > to)
        {
            result = to;
            speed = 0;
        }
        return result;
    }

    public static float DampAngle(
        float now,
        float to,
        ref float speed,
        float time,
        float maxSpeed,
        float dt
    ) => Damp(now, now + AngleBetween(now, to), ref speed, time, maxSpeed, dt);

    public static Vector2 Damp(
        Vector2 now,
        Vector2 to,
        ref Vector2 speed,
        float time,
        float maxSpeed,
        float dt
    )
    {
        Vector3 speed3 = new(speed, 0);
        Vector3 result = Damp(new Vector3(now, 0), new Vector3(to, 0), ref speed3, time, maxSpeed, dt);
        speed = new Vector2(speed3.X, speed3.Y);
        return new Vector2(result.X, result.Y);
    }

    public static Vector3 Damp(
        Vector3 now,
        Vector3 to,
        ref Vector3 speed,
        float time,
        float maxSpeed,
        float dt
    )
    {
        if (dt <= 0)
            return now;
        time = MathF.Max(0.0001f, time);
        float omega = 2 / time;
        float x = omega * dt;
        float decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
        Vector3 way = now - to;
        float reach = maxSpeed * time;
        if (way.LengthSquared() > reach * reach)
            way *= reach / way.Length();
        Vector3 goal = now - way;
        Vector3 push = (speed + omega * way) * dt;
        speed = (speed - omega * push) * decay;
        Vector3 result = goal + (way + push) * decay;
        if (Vector3.Dot(to - now, result - to) > 0)
        {
            result = to;
            speed = Vector3.Zero;
        }
        return result;
    }

    /// <summary>Moves towards a value by at most one step.</summary>
    public static float Toward(float now, float to, float step) =>
        MathF.Abs(to - now) <= step ? to : now + MathF.Sign(to - now) * step;

    public static float Lerp(float a, float b, float t) => a + (b - a) * Math.Clamp(t, 0, 1);

    public static float LerpAngle(float a, float b, float t) => a + AngleBetween(a, b) * Math.Clamp(t, 0, 1);

    /// <summary>The signed difference of two angles in degrees, from -180 to 180.</summary>
    public static float AngleBetween(float a, float b)
    {
        float way = Wrap(b - a, 360);
        return way > 180 ? way - 360 : way;
    }

    public static float AngleBetween(Quaternion a, Quaternion b)
    {
        float dot = MathF.Min(MathF.Abs(Quaternion.Dot(a, b)), 1);
        return dot > 0.999999f ? 0 : Trig.Acos(dot) * 2 * Degrees;
    }

    /// <summary>The angle between two directions in degrees, 0 to 180.</summary>
    public static float AngleBetween(Vector3 a, Vector3 b)
    {
        float lengths = MathF.Sqrt(a.LengthSquared() * b.LengthSquared());
        return lengths < 1e-15f ? 0 : Trig.Acos(Math.Clamp(Vector3.Dot(a, b) / lengths, -1, 1)) * Degrees;
    }

    /// <summary>Floored modulo: the result is between 0 and the length, also for negative values.</summary>
    public static float Wrap(float value, float length) =>
        Math.Clamp(value - MathF.Floor(value / length) * length, 0, length);

    /// <summary>
    /// The rotation that points z along <paramref name="forward"/> and y as close as possible to <paramref
    /// name="up"/>.
    /// </summary>
    public static Quaternion Look(Vector3 forward, Vector3 up)
    {
        if (forward.LengthSquared() < 1e-12f)
            return Quaternion.Identity;
        Vector3 z = Vector3.Normalize(forward);
        Vector3 x = Vector3.Cross(up, z);
        if (x.LengthSquared() < 1e-10f)
            x = Vector3.Cross(MathF.Abs(z.Y) > 0.9f ? -Vector3.UnitZ * MathF.Sign(z.Y) : Vector3.UnitY, z);
        x = Vector3.Normalize(x);
        Vector3 y = Vector3.Cross(z, x);
        return Quaternion.CreateFromRotationMatrix(
            new Matrix4x4(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1)
        );
    }

    public static Quaternion Look(Vector3 forward) => Look(forward, Vector3.UnitY);

    /// <summary>The shortest rotation from one direction to another.</summary>
    public static Quaternion FromTo(Vector3 a, Vector3 b)
    {
        if (a.LengthSquared() < 1e-12f || b.LengthSquared() < 1e-12f)
            return Quaternion.Identity;
        a = Vector3.Normalize(a);
        b = Vector3.Normalize(b);
        float dot = Vector3.Dot(a, b);
        if (dot < -0.99999f)
        {
            Vector3 axis = Vector3.Cross(a, MathF.Abs(a.X) < 0.9f ? Vector3.UnitX : Vector3.UnitY);
            return Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), MathF.PI);
        }
        return Quaternion.Normalize(new Quaternion(Vector3.Cross(a, b), 1 + dot));
    }

    /// <summary>A rotation from Euler angles in degrees, applied in the order z, x, y.</summary>
    public static Quaternion FromAngles(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y / Degrees, degrees.X / Degrees, degrees.Z / Degrees);

    public static Quaternion FromAngles(float x, float y, float z) => FromAngles(new Vector3(x, y, z));

    /// <summary>The Euler angles of a rotation, each from 0 to 360.</summary>
    public static Vector3 ToAngles(Quaternion q)
    {
        Vector3 forward = Vector3.Transform(Vector3.UnitZ, q);
        Vector3 right = Vector3.Transform(Vector3.UnitX, q);
        float pitch = Trig.Asin(Math.Clamp(-forward.Y, -1, 1));
        float yaw,
            roll;
        if (MathF.Abs(forward.Y) > 0.99999f)
        {
            yaw = Trig.Atan2(-right.Z, right.X);
            roll = 0;
        }
        else
        {
            yaw = Trig.Atan2(forward.X, forward.Z);
            roll = Trig.Atan2(right.Y, Vector3.Transform(Vector3.UnitY, q).Y);
        }
        return new Vector3(Turn(pitch), Turn(yaw), Turn(roll));

        static float Turn(float radians)
        {
            float degrees = radians * Degrees;
            if (degrees < 0)
                degrees += 360;
            return degrees >= 360 ? 0 : degrees;
        }
    }
}

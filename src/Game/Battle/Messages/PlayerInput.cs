using KNet;

namespace Game;

/// <summary>One frame's movement, made from the controls or by a bot.</summary>
public struct PlayerInput : IRecord
{
    private const float DeadZone = 0.01f;

    /// <summary>Forward and sideways, -1 to 1.</summary>
    public float speed,
        strafe;

    /// <summary>The facing asked for, in degrees.</summary>
    public float direction;

    /// <summary>How far the aiming control is pushed, 0 to 1.</summary>
    public float hAxisNormalized,
        vAxisNormalized;

    /// <summary>The yaw of the battle camera, in degrees.</summary>
    public float cameraAngle;

    public void List(Fields f)
    {
        f.Float(ref speed, 6, -1, 1);
        f.Float(ref strafe, 6, -1, 1);
        f.Float(ref direction, 6, 0, 360);
        f.Float(ref hAxisNormalized, 6, 0, 1);
        f.Float(ref vAxisNormalized, 6, 0, 1);
        f.Float(ref cameraAngle, 6, 0, 360);
        if (!f.Reads)
            return;
        // The range has no code for 0: an idle stick would creep.
        speed = MathF.Abs(speed) < DeadZone ? 0 : speed;
        strafe = MathF.Abs(strafe) < DeadZone ? 0 : strafe;
    }
}

using KNet;

namespace Game;

/// <summary>Movement input of one frame, from the player's controls or from a bot.</summary>
public struct PlayerInput : IRecord
{
    private const float DeadZone = 0.01f;

    /// <summary>Forward and sideways, -1 to 1.</summary>
    public float speed,
        strafe;

    /// <summary>The requested facing, in degrees.</summary>
    public float direction;

    /// <summary>Deflection of the aiming stick, 0 to 1.</summary>
    public float hAxisNormalized,
        vAxisNormalized;

    /// <summary>Yaw of the battle camera, in degrees.</summary>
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
        // The serialized range can't represent 0 exactly, so an idle stick would move the character slowly.
        speed = MathF.Abs(speed) < DeadZone ? 0 : speed;
        strafe = MathF.Abs(strafe) < DeadZone ? 0 : strafe;
    }
}

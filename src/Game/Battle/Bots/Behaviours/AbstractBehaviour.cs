using KNet;

namespace Game.AI;

/// <summary>Controls a bot's character. Each bot has its own copy of the template.</summary>
public abstract class AbstractBehaviour : Component
{
    public Character Character { get; set; } = null!;

    /// <summary>The side of the level where the bot goes first.</summary>
    public Grid.NodePositionType InitDirection { get; set; }

    /// <summary>Battle time in milliseconds.</summary>
    protected static int Now => NetworkEnviroment.TimeManager.CurrentTime;
    protected Vector3 Position => Character.Object.Position;

    /// <summary>Makes one decision.</summary>
    public abstract void UpdateLogic();

    /// <summary>Horizontal distance.</summary>
    public float Distance(Vector3 position) => NavigationManager.GroundDistance(Position, position);

    /// <summary>
    /// Simulates inaccurate aim: rotates a position around the bot by a random angle to the left or right.
    /// </summary>
    public Vector3 RandomRotate(Vector3 position, float minAngle, float maxAngle)
    {
        float angle = RandomUtils.Next(minAngle, maxAngle);
        if (RandomUtils.NextBool())
            angle = -angle;
        return Position + Vector3.Transform(position - Position, Ease.FromAngles(0, angle, 0));
    }

    protected bool IsUseful(AbilityLogic? slot, AITarget? target) =>
        slot.OrNull()?.Ability.OrNull()?.ShouldBeUsedByAI(Character, target) == true;

    /// <summary>Yaw of a direction in degrees.</summary>
    protected static float GetYaw(Vector3 way) =>
        AngleUtils.Normalize360(90 - float.RadiansToDegrees(Trig.Atan2(way.Z, way.X)));
}

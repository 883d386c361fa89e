using KNet;

namespace Game.AI;

/// <summary>What drives a bot's character. Each bot has a copy of its template.</summary>
public abstract class AbstractBehaviour : Component
{
    public Character Character { get; set; } = null!;

    /// <summary>The side of the level to head for first.</summary>
    public Grid.NodePositionType InitDirection { get; set; }

    /// <summary>Battle milliseconds.</summary>
    protected static int Now => NetworkEnviroment.TimeManager.CurrentTime;
    protected Vector3 Position => Character.Object.Position;

    /// <summary>One decision.</summary>
    public abstract void UpdateLogic();

    /// <summary>Over the ground.</summary>
    public float Distance(Vector3 position) => NavigationManager.GroundDistance(Position, position);

    /// <summary>Bots miss: a point some degrees to the left or right of another one.</summary>
    public Vector3 RandomRotate(Vector3 position, float minAngle, float maxAngle)
    {
        float angle = RandomUtils.Next(minAngle, maxAngle);
        if (RandomUtils.NextBool())
            angle = -angle;
        return Position + Vector3.Transform(position - Position, Ease.FromAngles(0, angle, 0));
    }

    protected bool IsUseful(AbilityLogic? slot, AITarget? target) =>
        slot.OrNull()?.Ability.OrNull()?.ShouldBeUsedByAI(Character, target) == true;

    /// <summary>The facing along a way, in degrees.</summary>
    protected static float GetYaw(Vector3 way) =>
        AngleUtils.Normalize360(90 - float.RadiansToDegrees(MathF.Atan2(way.Z, way.X)));
}

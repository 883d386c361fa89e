namespace Game.AI;

/// <summary>One thing that a bot can do.</summary>
public sealed class AIAction : Asset
{
    [Pending("has all its members")]
    public enum Type
    {
        AimAtEnemy = 2,
        MoveToObjectivePosition = 104,
    }
}

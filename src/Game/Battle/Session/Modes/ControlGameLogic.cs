using Game.AI;

namespace Game;

/// <summary>The attackers need one point, whichever it is.</summary>
public sealed class ControlGameLogic : AttackGameLogic
{
    protected override ControlPoint[] DecidingPoints => controlPoints;

    public override LevelData.MissionType GetExpectedMissionType() => LevelData.MissionType.Control;

    [Pending("sends the bots to the point under attack, or to contested places")]
    public override void UpdateAIObjective(AIContext context) { }
}

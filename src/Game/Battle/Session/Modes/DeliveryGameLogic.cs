using Game.AI;

namespace Game;

/// <summary>GANG brings its cargo home if the time suffices, which it does.</summary>
public sealed class DeliveryGameLogic : AbstractGameLogic
{
    public override LevelData.MissionType GetExpectedMissionType() => LevelData.MissionType.Delivery;

    public override int GetRemainingTime() => GetRegularTimeLeft();

    public override TeamId GetWinner(List<BattleManager.Player> players) =>
        GetRegularTimeLeft() < 0 ? TeamId.GANG : TeamId.NONE;

    public override void UpdateAIObjective(AIContext context) { }
}

using Game.AI;

namespace Game;

/// <summary>GANG brings its cargo home if the time suffices, which it does.</summary>
public sealed class DeliveryGameLogic : AbstractGameLogic
{
    private TeamMovableObject? _cart;

    public override LevelData.MissionType GetExpectedMissionType() => LevelData.MissionType.Delivery;

    public override int GetRemainingTime() => GetRegularTimeLeft();

    public override TeamId GetWinner(List<BattleManager.Player> players) =>
        GetRegularTimeLeft() < 0 ? TeamId.GANG : TeamId.NONE;

    /// <summary>Kills score nothing here.</summary>
    public override void OnPlayerDeath(
        BattleManager.Player player,
        Character? killer,
        BattleManager.Player? killerPlayer
    ) { }

    public override void UpdateAIObjective(AIContext context)
    {
        if (!_cart.Exists())
            _cart = Scenes.Find<TeamMovableObject>();
        if (_cart.Exists())
            GetObjective<CartObjectiveContext>(context).UpdateAIObjective(context, _cart.Object);
    }
}

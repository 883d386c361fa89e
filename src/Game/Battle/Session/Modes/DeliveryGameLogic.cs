using Game.AI;

namespace Game;

/// <summary>
/// A cart between the two sides: the team that pushes it to its end wins, otherwise the team on whose half it is when
/// time is up.
/// </summary>
public sealed class DeliveryGameLogic : AbstractGameLogic
{
    private TeamMovableObject? _cart;

    protected override void OnWake() => _cart = Scenes.Find<TeamMovableObject>();

    public override LevelData.MissionType GetExpectedMissionType() => LevelData.MissionType.Delivery;

    public override int GetRemainingTime() => GetRegularTimeLeft();

    public override TeamId GetWinner(List<BattleManager.Player> players) =>
        GetRegularTimeLeft() < 0 ? GetWinnerByMostDistance() : GetWinnerByFinishedCart();

    /// <summary>GANG, unless the cart is nearer to the end that SWAT pushes it to.</summary>
    public TeamId GetWinnerByMostDistance() =>
        _cart.OrNull()?.Progress switch
        {
            > 0.5f => _cart!.GetForwardDirectionTeam(),
            < 0.5f => _cart!.GetBackwardDirectionTeam(),
            _ => TeamId.GANG,
        };

    public TeamId GetWinnerByFinishedCart() =>
        _cart.OrNull()?.Progress is <= 0 or >= 1 ? GetWinnerByMostDistance() : TeamId.NONE;

    /// <summary>Kills don't give score in this mode.</summary>
    public override void OnPlayerDeath(
        BattleManager.Player player,
        Character? killer,
        BattleManager.Player? killerPlayer
    ) { }

    public override void UpdateAIObjective(AIContext context)
    {
        if (_cart.Exists())
            GetObjective<CartObjectiveContext>(context).UpdateAIObjective(context, _cart.Object);
    }
}

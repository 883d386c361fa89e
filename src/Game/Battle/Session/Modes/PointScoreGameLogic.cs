namespace Game;

/// <summary>Teams score for kills and, at a steady beat, for every point that they hold.</summary>
public abstract class PointScoreGameLogic : AbstractGameLogic
{
    /// <summary>Seconds since the last beat.</summary>
    private float _dominationPointHoldTime;

    protected abstract int ScorePerKill { get; }
    protected abstract int ScorePerTick { get; }

    /// <summary>Seconds.</summary>
    protected abstract int TickInterval { get; }

    /// <summary>Who is paid for a point in this state; nobody is NONE.</summary>
    protected abstract TeamId GetHolder(ControlPoint.State state);

    protected static List<ControlPoint> Points =>
        KNet.NetworkEnviroment.World.GetComponents<ControlPoint>() ?? [];

    public override TeamId GetWinner(List<BattleManager.Player> players) =>
        DefaultGetWinnerByScore(WinningScore);

    public override int GetRemainingTime() => GetRegularTimeLeft();

    public override void OnPlayerDeath(
        BattleManager.Player player,
        Character? killer,
        BattleManager.Player? killerPlayer
    ) => ScoreKill(player, killerPlayer, ScorePerKill, WinningScore);

    protected override void UpdateBattleState(float timeDelta)
    {
        _dominationPointHoldTime += timeDelta;
        while (_dominationPointHoldTime > TickInterval)
        {
            _dominationPointHoldTime -= TickInterval;
            foreach (ControlPoint point in Points)
                if (point.Exists())
                    Battle.AddScore(GetHolder(point.syncData.state), ScorePerTick, WinningScore);
        }
    }
}

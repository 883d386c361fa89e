namespace Game;

/// <summary>Teams score by kills and, at regular intervals, for every point they hold.</summary>
public abstract class PointScoreGameLogic : AbstractGameLogic
{
    /// <summary>Seconds since the last tick.</summary>
    private float _dominationPointHoldTime;

    protected abstract int ScorePerKill { get; }
    protected abstract int ScorePerTick { get; }

    /// <summary>In seconds.</summary>
    protected abstract int TickInterval { get; }

    /// <summary>The team that gets score for a point in this state, or NONE.</summary>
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
    ) => ScoreKill(player, killerPlayer, ScorePerKill, GetScoreLimit(WinningScore));

    protected override void UpdateBattleState(float timeDelta)
    {
        _dominationPointHoldTime += timeDelta;
        while (_dominationPointHoldTime > TickInterval)
        {
            _dominationPointHoldTime -= TickInterval;
            // The same for all points, whichever comes first.
            int limit = GetScoreLimit(WinningScore);
            foreach (ControlPoint point in Points)
                if (point.Exists())
                    Battle.AddScore(GetHolder(point.syncData.state), ScorePerTick, limit);
        }
    }
}

using Game.AI;

namespace Game;

/// <summary>Secondary points unlock the main point. The level changes during the battle.</summary>
public sealed class CapturePointsGameLogic : AttackGameLogic
{
    public ControlPoint[] mainControlPoints = [];

    // Secondary points, grouped by owner.
    public readonly List<ControlPoint> pointsControlledByDefenders = [];
    public readonly List<ControlPoint> pointsControlledByAttackers = [];

    public event Action<ControlPoint>? secondaryPointCapturedByAttackersEvent;
    public event Action<ControlPoint>? secondaryPointCapturedByDefendersEvent;
    public event Action? twoSecondaryPointsCapturedByAttackersEvent;
    public event Action? twoSecondaryPointsLostByAttackersEvent;
    public event Action? allSecondaryPointsCapturedByAttackersEvent;
    public event Action? allSecondaryPointsNoLongerCapturedByAttackersEvent;

    /// <summary>The attackers have held two points and haven't lost one since.</summary>
    public bool hasFiredTwoPointsEvent;

    protected override ControlPoint[] DecidingPoints => mainControlPoints;

    public override LevelData.MissionType GetExpectedMissionType() => LevelData.MissionType.CapturePoints;

    protected override void OnWake()
    {
        base.OnWake();
        mainControlPoints = Array.FindAll(controlPoints, p => p.IsMainPointForCapturePointsMode);
        pointsControlledByDefenders.AddRange(controlPoints.Except(mainControlPoints));
    }

    public override void NotifyPlayers() =>
        Battle.SendGameModeNotification(EGameModeNotification.CapturePointsStart);

    /// <summary>Kills don't give score in this mode.</summary>
    public override void OnPlayerDeath(
        BattleManager.Player player,
        Character? killer,
        BattleManager.Player? killerPlayer
    ) => Logger.LogWarning(UnhandledDeath);

    /// <summary>Called when a secondary point changes sides.</summary>
    public void OnSecondaryPointCaptured(ControlPoint point, bool byAttackers)
    {
        List<ControlPoint> from = byAttackers ? pointsControlledByDefenders : pointsControlledByAttackers,
            to = byAttackers ? pointsControlledByAttackers : pointsControlledByDefenders;
        from.Remove(point);
        if (!to.Contains(point))
            to.Add(point);
        (
            byAttackers ? secondaryPointCapturedByAttackersEvent : secondaryPointCapturedByDefendersEvent
        )?.Invoke(point);

        int taken = pointsControlledByAttackers.Count;
        if (taken == 2)
        {
            twoSecondaryPointsCapturedByAttackersEvent?.Invoke();
            hasFiredTwoPointsEvent = true;
        }
        else if (hasFiredTwoPointsEvent && taken < 2)
        {
            twoSecondaryPointsLostByAttackersEvent?.Invoke();
            hasFiredTwoPointsEvent = false;
        }

        int left = pointsControlledByDefenders.Count;
        if (byAttackers && left == 0)
            allSecondaryPointsCapturedByAttackersEvent?.Invoke();
        else if (!byAttackers && left == 1)
            allSecondaryPointsNoLongerCapturedByAttackersEvent?.Invoke();
    }

    public override void UpdateAIObjective(AIContext context) =>
        GetObjective<CapturePointsObjectiveContext>(context).UpdateAIObjective(context, this);
}

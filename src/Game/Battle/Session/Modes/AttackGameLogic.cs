namespace Game;

/// <summary>GANG has to capture a point for good; SWAT wins by holding out until time is up.</summary>
public abstract class AttackGameLogic : AbstractGameLogic
{
    /// <summary>All control points of the scene.</summary>
    public ControlPoint[] controlPoints = [];

    /// <summary>The points that decide the match.</summary>
    protected abstract ControlPoint[] DecidingPoints { get; }

    protected override void OnWake()
    {
        List<ControlPoint> found = [];
        Scenes.FindAll(found);
        controlPoints = [.. found];
    }

    public override int GetRemainingTime() => GetRegularTimeLeft();

    public override TeamId GetWinner(List<BattleManager.Player> players)
    {
        if (Now > (GameDuration + OvertimeLimit) * 1000)
            return TeamId.SWAT;
        bool isUnderWay = false;
        foreach (ControlPoint point in DecidingPoints)
        {
            ControlPoint.State state = point.syncData.state;
            if (state == ControlPoint.State.Activated)
                return TeamId.GANG;
            isUnderWay |=
                state == ControlPoint.State.CapturedByAttackers
                || state == ControlPoint.State.CapturedByDefenders && point.syncData.captureProgress > 0;
        }
        return !isUnderWay && GetRegularTimeLeft() < 0 ? TeamId.SWAT : TeamId.NONE;
    }
}

namespace Game;

/// <summary>GANG must bring a point to the end; SWAT wins by holding out.</summary>
public abstract class AttackGameLogic : AbstractGameLogic
{
    /// <summary>Every control point of the scene.</summary>
    public ControlPoint[] controlPoints = [];

    /// <summary>Those that decide.</summary>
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

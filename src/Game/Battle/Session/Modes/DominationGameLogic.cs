using Game.AI;

namespace Game;

/// <summary>Neutral points that give score to the team that holds them.</summary>
public sealed class DominationGameLogic : PointScoreGameLogic
{
    private static DominationSettings Settings => GameplayConfig.Instance.dominationSettings;

    public override LevelData.MissionType GetExpectedMissionType() => LevelData.MissionType.Domination;

    public override int WinningScore => Settings.winScoreValue;
    public override int WarningScore => Settings.warningScore;
    protected override int ScorePerKill => Settings.scorePerKill;
    protected override int ScorePerTick => Settings.scorePerDominationPointTick;
    protected override int TickInterval => Settings.dominationPointTickInterval;

    protected override TeamId GetHolder(ControlPoint.State state) =>
        state switch
        {
            ControlPoint.State.CapturedByAttackers or ControlPoint.State.Activated => TeamId.GANG,
            ControlPoint.State.CapturedByDefenders => TeamId.SWAT,
            _ => TeamId.NONE,
        };

    public override void InitWorldObjects()
    {
        foreach (ControlPoint point in Points)
            point.SetupForDominationMode();
        if (Points.Count == 0)
            Logger.LogError(
                "Domination mode Control Point count is 0! Make sure ControlPoint scripts are used for points!"
            );
    }

    public override void NotifyPlayers() =>
        Battle.SendGameModeNotification(EGameModeNotification.DominationCapturePoints);

    public override void UpdateAIObjective(AIContext context) =>
        GetObjective<DominationObjectiveContext>(context).UpdateAIObjective(context, this);
}

using Game.AI;

namespace Game;

/// <summary>Zones that give score to the team that holds them. Only visible characters on foot count.</summary>
public sealed class ZoneControlGameLogic : PointScoreGameLogic
{
    /// <summary>The zones are squares instead of circles.</summary>
    [Authored]
    public bool SquarePointShapes;

    /// <summary>Nodes inside the zones where bots can stand.</summary>
    private AreaNavigationPointCache? _pointCache;

    private static ZoneControlSettings Settings => GameplayConfig.Instance.zoneControlSettings;

    public override LevelData.MissionType GetExpectedMissionType() => LevelData.MissionType.ZoneControl;

    public override int WinningScore => Settings.winScoreValue;
    public override int WarningScore => Settings.warningScore;
    protected override int ScorePerKill => Settings.scorePerKill;
    protected override int ScorePerTick => Settings.scorePerPointTick;
    protected override int TickInterval => Settings.pointTickInterval;

    protected override TeamId GetHolder(ControlPoint.State state) =>
        state switch
        {
            ControlPoint.State.CapturedByAttackers => TeamId.GANG,
            ControlPoint.State.CapturedByDefenders => TeamId.SWAT,
            _ => TeamId.NONE,
        };

    public override void InitWorldObjects()
    {
        if (Points.Count == 0)
            Logger.LogError(
                "ZoneControl mode Control Point count is 0! Make sure ZoneControlPoint scripts are used for points!"
            );
        List<ControlPointEntrance> entrances = [];
        Scenes.FindAll(entrances);
        foreach (ControlPointEntrance entrance in entrances)
            entrance.AllowCharactersInsideVehicle = entrance.AllowInvisibleCharacters = false;
        if (entrances.Count < 2)
            Logger.LogError("ZoneControl insufficient control point entrances count (<2)");
    }

    public override void NotifyPlayers() =>
        Battle.SendGameModeNotification(EGameModeNotification.ZoneControlCapturePoints);

    /// <summary>Logs how long each player was in the zones, before the event log is closed.</summary>
    public override void FinishBattle()
    {
        List<ZoneControlPoint> zones = [];
        Scenes.FindAll(zones);
        foreach (ZoneControlPoint zone in zones)
        foreach ((string playerId, int seconds) in zone.TimeSpentOnPoints)
            Battle.LogTimeSpentOnZoneControlPoint(playerId, seconds);
    }

    public override void UpdateAIObjective(AIContext context) =>
        GetObjective<ZoneControlObjectiveContext>(context).UpdateAIObjective(context, this);

    public void InitCacheOfPoints()
    {
        if (_pointCache != null)
            return;
        _pointCache = new();
        foreach (NavigationManager.ObjectivePoint point in NavigationManager.Instance.GetControlPoints())
            _pointCache.InitInitialPoints(point.ControlPoint, SquarePointShapes);
    }

    /// <summary>A random free node inside a zone; null until the nodes have been collected.</summary>
    public AI.Grid.Node? GetRandomPointTiedToControlPoint(ControlPoint point) =>
        _pointCache?.GetRandomNavPointTiedToControlPoint(point, SquarePointShapes);
}

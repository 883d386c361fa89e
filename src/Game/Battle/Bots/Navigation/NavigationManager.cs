using KNet;

namespace Game.AI;

/// <summary>The level's navigation points, and the influence of both teams there.</summary>
public sealed partial class NavigationManager : Singleton<NavigationManager>
{
    /// <summary>Parents of the level's navigation points.</summary>
    [Authored]
    private SceneObject[] _navigationPointsRoots = [];

    private NavigationPoint[] _navigationPoints = [];
    private NavigationPoint[] _basePoints = [];
    private ObjectivePoint[] _controlPoints = [];
    private float _nextInfluenceUpdateTime;

    public List<BotAltPathZone> BotAlternativePathZones { get; } = [];
    public AIConfig.NavigationSettings Settings => AIConfig.Instance.navigationSettings;
    public IReadOnlyList<Character> Characters => BattleManager.Instance.Characters;

    public SceneObject[] GetNavPointRoots() => _navigationPointsRoots;

    public ObjectivePoint[] GetControlPoints() => _controlPoints;

    public NavigationPoint[] GetTeamPoints(TeamId team) =>
        Array.FindAll(_navigationPoints, point => point.TeamId == team);

    public NavigationPoint[] GetNavigationPoints() => GetTeamPoints(TeamId.NONE);

    protected override void OnWake() => Init();

    protected override void OnStart()
    {
        Scenes.FindAll(BotAlternativePathZones);
        BotAlternativePathZones.RemoveAll(zone => !zone.TargetZone.Exists());
    }

    /// <summary>Collects the level's navigation points.</summary>
    public void Init()
    {
        List<NavigationPoint> points = [],
            found = [];
        foreach (SceneObject root in _navigationPointsRoots)
        {
            root.GetAll(found, Search.Below);
            points.AddRange(found);
        }
        _navigationPoints = [.. points];
        _basePoints = Array.FindAll(_navigationPoints, point => point.TeamId is TeamId.GANG or TeamId.SWAT);
        _controlPoints =
        [
            .. _navigationPoints
                .Where(point => point.IsObjective)
                .Select(point => new ObjectivePoint(
                    point,
                    Array.FindAll(_navigationPoints, other =>
                        GroundDistance(other.Position, point.Position) <= point.ObjectiveCloseRadius
                    )
                )),
        ];
    }

    /// <summary>Recalculates the influence at all points, once per period, no matter which bot calls it.</summary>
    public void UpdateInfluence(AIContext? context)
    {
        int now = NetworkEnviroment.TimeManager.CurrentTime;
        if (_nextInfluenceUpdateTime > now)
            return;
        AIConfig.ControlPointInfluenceSettings settings = Settings.SharedInfluenceSettings;
        _nextInfluenceUpdateTime = now + settings.influenceUpdateTime * 1000;
        foreach (NavigationPoint point in _navigationPoints)
        {
            point.ClearInfluence();
            foreach (Character character in Characters)
                if (
                    character is { IsDead: false, battleLogic.sync.isActiveAvatar: true }
                    && character.GetTeamId() != TeamId.ZOMBIE
                )
                    point.AddTeamInfluence(
                        character.GetTeamId(),
                        Falloff(character.Object.Position, point.Position, settings)
                    );
            foreach (NavigationPoint home in _basePoints)
                if (home != point)
                    point.AddTeamInfluence(
                        home.TeamId,
                        Falloff(point.Position, home.Position, settings) * settings.homeBaseInfluence
                    );
            if (context != null)
                point.AddObjectiveInfluence(Falloff(context.objectivePosition, point.Position, settings));
        }
    }

    private static float Falloff(Vector3 a, Vector3 b, in AIConfig.ControlPointInfluenceSettings settings) =>
        Math.Clamp(
            settings.falloffCurve?.Evaluate(Vector3.Distance(a, b) / settings.influenceDistance) ?? 0,
            0,
            1
        );

    /// <summary>Asks the game mode for a bot's objective.</summary>
    public void CheckObjective(AIContext context) =>
        BattleManager.Instance.GameLogic.OrNull()?.UpdateAIObjective(context);

    /// <summary>Horizontal distance.</summary>
    internal static float GroundDistance(Vector3 a, Vector3 b) => MathF.Sqrt(Grid.DistToNodeSquared(a, b));

    /// <summary>A capture point with the navigation points around it.</summary>
    public sealed record ObjectivePoint(NavigationPoint objectivePoint, NavigationPoint[] closePoints)
    {
        public Vector3 Position => objectivePoint.Position;
        public ControlPoint ControlPoint => objectivePoint.ControlPoint!;
    }
}

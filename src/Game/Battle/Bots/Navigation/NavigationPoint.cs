namespace Game.AI;

/// <summary>A point of interest for bots, with the influence of both teams there.</summary>
public sealed class NavigationPoint : Component
{
    private const float NoTeam = -1000;

    /// <summary>The team whose base contains the point.</summary>
    [Authored]
    private TeamId _teamId = TeamId.NONE;

    [Authored]
    private bool _isObjective;

    /// <summary>The control point at this position.</summary>
    [Authored]
    private ControlPoint? _controlPoint;

    /// <summary>Radius in which other points belong to this objective.</summary>
    [Authored]
    private float _objectiveCloseRadius = 50;

    private float _gangPower;
    private float _swatPower;

    /// <summary>Was among the most contested points at the last query.</summary>
    public bool selected;

    public TeamId TeamId => _teamId;
    public bool IsObjective => _isObjective;
    public ControlPoint? ControlPoint => _controlPoint;
    public float ObjectiveCloseRadius => _objectiveCloseRadius;
    public float ObjectivePower { get; private set; }
    public Vector3 Position => Object.Position;

    public float Tension => _gangPower * _swatPower;
    public float GangInfluence => MathF.Max(0, _gangPower - _swatPower);
    public float SwatInfluence => MathF.Max(0, _swatPower - _gangPower);
    public float GangVulnerability => Tension - GangInfluence;
    public float SwatVulnerability => Tension - SwatInfluence;

    public float GetTeamInfluence(TeamId team) =>
        team switch
        {
            TeamId.GANG => _gangPower,
            TeamId.SWAT => _swatPower,
            _ => NoTeam,
        };

    public float GetTeamSafety(TeamId team) =>
        team switch
        {
            TeamId.GANG => _gangPower - _swatPower,
            TeamId.SWAT => _swatPower - _gangPower,
            _ => NoTeam,
        };

    internal void ClearInfluence() => _gangPower = _swatPower = ObjectivePower = 0;

    internal void AddTeamInfluence(TeamId team, float value)
    {
        if (team == TeamId.GANG)
            _gangPower = Math.Clamp(_gangPower + value, 0, 1);
        else if (team == TeamId.SWAT)
            _swatPower = Math.Clamp(_swatPower + value, 0, 1);
    }

    internal void AddObjectiveInfluence(float value) => ObjectivePower += value;
}

/*
 * Moves a cart along its waypoints on the server or offline, while clients only derive
 * CurrentDistance from the replicated position. OnStep regularly runs CheckCharacters, which keeps
 * the list of characters beside the cart; each arrival, departure or death makes DecideDirection
 * count the teams again. The result goes into syncData for replication and into
 * _movementDirection, which OnStep applies to the speed. The backward team pushes towards distance
 * 0, the forward team towards the full length.
 */
using KNet;

namespace Game;

/// <summary>
/// A cart that is pushed by the team with more players beside it, towards the other team's end of the path.
/// </summary>
public sealed class TeamMovableObject : Component
{
    /// <summary>
    /// Seconds between searches for nearby characters. The movement itself is still updated in each
    /// step.
    /// </summary>
    private const float CheckInterval = 0.2f;

    [Authored]
    private Waypoints _waypoints = null!;

    /// <summary>In metres per second.</summary>
    [Authored]
    private float _initialSpeed = 1.5f;

    [Authored]
    public float CharacterDetectionRadius = 5;

    private TeamId _forwardDirectionTeam;
    private TeamId _backwardDirectionTeam = TeamId.SWAT;
    /// <summary>
    /// 1 towards the last waypoint, -1 towards the first, 0 at rest. Clients don't decide it, so
    /// there it stays 0 and syncData has to be used.
    /// </summary>
    private int _movementDirection;
    /// <summary>
    /// Lies before any time since loading, so the first step checks at once.
    /// </summary>
    private double _nextCheckTime = -1;
    private readonly List<Character> _activeCharacters = [];

    /// <summary>Distance along the path.</summary>
    public float CurrentDistance { get; private set; }

    /// <summary>0 at the first waypoint, 1 at the last.</summary>
    public float Progress => CurrentDistance / _waypoints.GetTotalDistance();

    public Sync syncData = new() { movingToTeamBase = TeamId.NONE };

    public struct Sync
    {
        /// <summary>The team that pushes the cart; NONE while it stands still.</summary>
        public TeamId movingToTeamBase;
    }

    public TeamId GetForwardDirectionTeam() => _forwardDirectionTeam;

    public TeamId GetBackwardDirectionTeam() => _backwardDirectionTeam;

    public int getMovementDirection() => _movementDirection;

    public bool IsMovingForward() => syncData.movingToTeamBase == _forwardDirectionTeam;

    public bool IsMovingBackward() => syncData.movingToTeamBase == _backwardDirectionTeam;

    protected override void OnWake()
    {
        _backwardDirectionTeam = _waypoints.TeamOfFirstPoint;
        _forwardDirectionTeam = _backwardDirectionTeam == TeamId.SWAT ? TeamId.GANG : TeamId.SWAT;
        // The cart starts halfway: on a path of 80 metres at 40, which is a Progress of 0.5.
        CurrentDistance = _waypoints.GetTotalDistance() / 2;
        Place();
    }

    private void Place()
    {
        // At the end of the path there is no direction, only the last waypoint.
        Vector3 point =
            CurrentDistance >= _waypoints.GetTotalDistance()
                ? _waypoints.GetFirstPointAtDistance(CurrentDistance)
                : _waypoints.GetPointAtDistance(CurrentDistance);
        // The waypoints' height is ignored; the cart keeps its own.
        Object.Position = point with { Y = Object.Position.Y };
    }

    protected override void OnStep()
    {
        // If DetectDistance gives -1, the last known distance is kept.
        if (NetworkEnviroment.IsClient)
        {
            // Only the position is replicated.
            if (_waypoints.DetectDistance(Object) is >= 0 and var distance)
                CurrentDistance = distance;
            return;
        }
        if (Clock.SinceLoad >= _nextCheckTime)
        {
            _nextCheckTime = Clock.SinceLoad + CheckInterval;
            CheckCharacters();
        }
        if (_movementDirection == 0)
            return;
        // At a speed of 1.5, a step of 0.02 seconds moves the cart 0.03 metres. The clamp holds it
        // at either end, even while a team goes on pushing.
        CurrentDistance = Math.Clamp(
            CurrentDistance + Clock.Delta * _initialSpeed * _movementDirection,
            0,
            _waypoints.GetTotalDistance()
        );
        Place();
        // The direction factor turns the cart round when it goes back, and dropping the height
        // keeps it level. At the last waypoint the vector is zero, which gives nothing to look at,
        // so the rotation stays.
        Vector3 way = _waypoints.GetVectorAtDistance(CurrentDistance, _movementDirection) with { Y = 0 };
        if (way != default)
            Object.LookAt(Object.Position + way);
    }

    private void CheckCharacters()
    {
        // Squared once, to compare with squared distances without taking roots: a radius of 5
        // gives 25.
        float reach = CharacterDetectionRadius * CharacterDetectionRadius;
        if (!BattleManager.Instance.Exists())
            return;
        foreach (Character character in BattleManager.Instance.Characters)
        {
            if (!character.Exists())
                continue;
            bool isNear = Vector3.DistanceSquared(character.Object.Position, Object.Position) <= reach,
                isKnown = _activeCharacters.Contains(character);
            // The dead can't enter, but a known character who dies is removed by OnDeath, not
            // here. One who is alive again within reach enters anew.
            if (isNear && !isKnown && !character.IsDead)
                Enter(character);
            else if (!isNear && isKnown)
                Leave(character);
        }
    }

    private void Enter(Character character)
    {
        _activeCharacters.Add(character);
        character.Health.onDeath += OnDeath;
        DecideDirection();
    }

    private void Leave(Character character)
    {
        _activeCharacters.Remove(character);
        // Undoes the subscription made in Enter; otherwise a character who returns would be
        // subscribed twice.
        character.Health.onDeath -= OnDeath;
        DecideDirection();
    }

    private void OnDeath(Health.DeathInfo info)
    {
        // Removes whoever is dead instead of reading the info, so IsDead must already be true when
        // onDeath is raised. Counting down keeps the remaining indices valid while Leave shortens
        // the list.
        for (int i = _activeCharacters.Count - 1; i >= 0; i--)
            if (_activeCharacters[i].IsDead)
                Leave(_activeCharacters[i]);
    }

    private void DecideDirection()
    {
        int gang = 0,
            swat = 0;
        foreach (Character character in _activeCharacters)
        {
            gang += character.GetTeamId() == TeamId.GANG ? 1 : 0;
            swat += character.GetTeamId() == TeamId.SWAT ? 1 : 0;
        }
        // Only the majority matters, not its size: 3 against 1 pushes as fast as 1 against 0, and
        // 2 against 2 stops the cart.
        syncData.movingToTeamBase =
            gang == swat ? TeamId.NONE
            : gang > swat ? TeamId.GANG
            : TeamId.SWAT;
        // Must follow the assignment above, because IsMovingForward reads syncData.
        _movementDirection =
            gang == swat ? 0
            : IsMovingForward() ? 1
            : -1;
    }
}

namespace Game.AI;

/// <summary>A bot's blackboard: its behaviour and the game mode write it, its decisions read it.</summary>
public sealed class AIContext
{
    /// <summary>Distance in metres at which a waypoint counts as reached.</summary>
    public const float distanceToTargetToConsiderItReachedInternal = 0.25f;

    public Character owner = null!;

    /// <summary>The enemy that the weapon is aimed at.</summary>
    public AITarget? attackTarget;

    /// <summary>The enemy that the bot fights.</summary>
    public AITarget? selectedEnemy;

    /// <summary>The nearest other enemy.</summary>
    public AITarget? potentialEnemy;

    /// <summary>The carrier of the mode's item.</summary>
    public AITarget? bagCarier;

    /// <summary>The objective never counts as far away.</summary>
    public bool ignoreScanRadiusWhenMovingToObjective;
    public float distanceToTargetToConsiderItReached = 0.35f;

    /// <summary>Index among the bots that follow the mode's item.</summary>
    public int navPointIndex;

    /// <summary>The contested point where the bot is going, and the real time until which it keeps it.</summary>
    public NavigationPoint? selectedHighTensionPoint;
    public float selectedHighTensionPointTimeout;

    /// <summary>The game mode's own state for this bot.</summary>
    public object? objectiveContext;
    public AbstractGameLogic.ControlPointsData? controlPointData;
    public bool useDirectPathToObjective;

    public bool objectiveIsActive;
    public Vector3 objectivePosition;
    public bool objectiveIsReachable;
    public bool objectivePointReached;

    /// <summary>Stops at the current position.</summary>
    public bool forceStopWhileObjectiveIsActive;

    /// <summary>Keeps actions enabled that an objective normally disables.</summary>
    public bool forceIgnoreObjectiveFlagsWhileObjectiveIsActive;

    /// <summary>The point to face while no enemy is visible.</summary>
    public Vector3? lookAt;

    public Vector3 respawnPosition;

    /// <summary>The final destination.</summary>
    public Vector3? destination;
    public int gangScore;
    public int swatScore;

    /// <summary>Distance in metres that counts as far.</summary>
    public float scanRadius;
    public float aggression;

    /// <summary>Milliseconds between two draws of the random number.</summary>
    public float checkRandomTime;

    private readonly List<DebugFlag> debugFlags = [];

    public bool HasBag => bagCarier.Exists() && bagCarier == owner;

    public bool AutoSetObjectiveReachable() =>
        objectiveIsReachable = NavigationManager.Instance.IsTherePathTo(
            owner.Object.Position,
            objectivePosition
        );

    public string DebugInfo =>
        $"Attack Target: {NameOf(attackTarget)}\nSelected Enemy: {NameOf(selectedEnemy)}\n"
        + $"Potential Enemy: {NameOf(potentialEnemy)}\nBag is on ground: {objectiveIsActive}\n"
        + $"Bot have bag: {HasBag}\nAggression: {aggression}";

    private static string NameOf(AITarget? target) => target.OrNull()?.GetDebugPlayerName() ?? "NONE";

    /// <summary>The debug notes that haven't expired.</summary>
    public IEnumerable<string> DebugNotes =>
        debugFlags.Where(flag => !flag.TimeoutPassed).Select(flag => flag.info);

    /// <summary>Adds a debug note for some seconds. Repeating a note extends its time.</summary>
    public void SetDebugFlag(string info, float seconds = 1)
    {
        for (int i = debugFlags.Count - 1; i >= 0; i--)
            if (debugFlags[i].info == info || debugFlags[i].TimeoutPassed)
                debugFlags.RemoveAt(i);
        debugFlags.Add(new(info, Clock.Real + seconds));
    }

    private readonly record struct DebugFlag(string info, double timeout)
    {
        public bool TimeoutPassed => timeout < Clock.Real;
    }
}

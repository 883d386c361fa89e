namespace Game.AI;

/// <summary>What a bot knows: its behaviour and the game mode write it, its decisions read it.</summary>
public sealed class AIContext
{
    /// <summary>This near to its next waypoint a bot has arrived there.</summary>
    public const float distanceToTargetToConsiderItReachedInternal = 0.25f;

    public Character owner = null!;

    /// <summary>The enemy that the weapon is on.</summary>
    public AITarget? attackTarget;

    /// <summary>The enemy that the bot fights.</summary>
    public AITarget? selectedEnemy;

    /// <summary>The nearest other one.</summary>
    public AITarget? potentialEnemy;

    /// <summary>Who carries the mode's item.</summary>
    public AITarget? bagCarier;

    /// <summary>The objective never counts as far away.</summary>
    public bool ignoreScanRadiusWhenMovingToObjective;
    public float distanceToTargetToConsiderItReached = 0.35f;

    /// <summary>Its place among those who follow the mode's item.</summary>
    public int navPointIndex;

    /// <summary>The contested point that it roams to, and until which real time.</summary>
    public NavigationPoint? selectedHighTensionPoint;
    public float selectedHighTensionPointTimeout;

    /// <summary>The mode's own state of this bot.</summary>
    public object? objectiveContext;
    public AbstractGameLogic.ControlPointsData? controlPointData;
    public bool useDirectPathToObjective;

    public bool objectiveIsActive;
    public Vector3 objectivePosition;
    public bool objectiveIsReachable;
    public bool objectivePointReached;

    /// <summary>Stop wherever it is.</summary>
    public bool forceStopWhileObjectiveIsActive;

    /// <summary>Actions that pause for an objective don't.</summary>
    public bool forceIgnoreObjectiveFlagsWhileObjectiveIsActive;

    /// <summary>What to face while no enemy is in view.</summary>
    public Vector3? lookAt;

    public Vector3 respawnPosition;

    /// <summary>Where it wants to be.</summary>
    public Vector3? destination;
    public int gangScore;
    public int swatScore;

    /// <summary>Metres that count as far.</summary>
    public float scanRadius;
    public float aggression;

    /// <summary>Milliseconds between two draws of its mood.</summary>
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

    /// <summary>The notes whose time has not run out.</summary>
    public IEnumerable<string> DebugNotes =>
        debugFlags.Where(flag => !flag.TimeoutPassed).Select(flag => flag.info);

    /// <summary>Leaves developers a note for some seconds; the same one again only lasts longer.</summary>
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

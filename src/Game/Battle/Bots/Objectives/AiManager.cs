namespace Game.AI;

/// <summary>Coordinates the bots of a mode: assigns tasks to all of them together, several times per second.</summary>
public abstract class AiManager
{
    private const float LogicUpdateInterval = 0.25f;

    private readonly AiTimer _nextLogicUpdateRealtime = new();

    /// <summary>All bots of the battle, including dead ones, in the order in which they joined.</summary>
    protected List<AIContext> RegisteredContexts { get; } = [];

    /// <summary>A bot's task changed in this update.</summary>
    protected bool ChangesMade { get; set; }

    public void Update()
    {
        if (_nextLogicUpdateRealtime.IsIntervalPassed(LogicUpdateInterval))
            UpdateLogic();
    }

    protected abstract void UpdateLogic();

    /// <summary>Debug output: the current task of each bot.</summary>
    public virtual void DrawDebugUI(MetaDebug.LinePrinter printer) { }

    public void RegisterContext(AIContext context)
    {
        if (!RegisteredContexts.Contains(context))
            RegisteredContexts.Add(context);
    }

    protected virtual bool ShouldExcludeFromPickingClosestAlive(AIContext context) => false;

    /// <summary>The living bots of one side, or of the other sides, that are nearest to a position.</summary>
    public List<AIContext> SelectClosestAliveCharacters(
        TeamId team,
        int numToSelect,
        Vector3 position,
        bool selectOppositeTeam,
        List<AIContext>? alreadySelectedOnes = null
    )
    {
        List<AIContext> found = RegisteredContexts.FindAll(context =>
            !ShouldExcludeFromPickingClosestAlive(context)
            && IsCandidate(context, team, selectOppositeTeam, alreadySelectedOnes)
        );
        found.Sort((a, b) => GetDistance(a).CompareTo(GetDistance(b)));
        if (found.Count > numToSelect)
            found.RemoveRange(numToSelect, found.Count - numToSelect);
        return found;

        float GetDistance(AIContext context) => context.owner.DistanceTo(position);
    }

    public List<AIContext> GetAliveCharactersInRadius(
        TeamId team,
        Vector3 position,
        float radius,
        bool selectOppositeTeam,
        List<AIContext>? alreadySelectedOnes = null
    ) =>
        RegisteredContexts.FindAll(context =>
            IsCandidate(context, team, selectOppositeTeam, alreadySelectedOnes)
            && context.owner.DistanceTo(position) < radius
        );

    private static bool IsCandidate(
        AIContext context,
        TeamId team,
        bool selectOppositeTeam,
        List<AIContext>? alreadySelectedOnes
    )
    {
        TeamId own = context.owner.GetTeamId();
        return context.owner.IsValidTarget()
            && own != TeamId.ZOMBIE
            && own == team != selectOppositeTeam
            && alreadySelectedOnes?.Contains(context) != true;
    }

    protected void RemoveDeadOnes(List<AIContext> contexts) =>
        ChangesMade |= contexts.RemoveAll(static context => !context.owner.IsValidTarget()) > 0;

    public static bool IsControlPointCapturedByAllyTeam(AIContext context, ControlPoint point) =>
        point.IsCapturedByAllies(context.owner);
}

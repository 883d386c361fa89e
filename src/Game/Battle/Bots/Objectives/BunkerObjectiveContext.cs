namespace Game.AI;

/// <summary>Sends a bot to attack the enemy bunker or to defend its own.</summary>
public sealed class BunkerObjectiveContext
{
    /// <summary>Fraction of the bots that defend.</summary>
    private const float Defenders = 0.3f;

    /// <summary>Distance in metres at which bots open fire on a bunker.</summary>
    private const float Range = 14;

    /// <summary>Seconds until a bot's role is drawn again.</summary>
    private static readonly Vector2 RoleTime = new(25, 50);

    private readonly AiStayInsideArea _area = new()
    {
        minRadius = 5,
        maxRadius = 11,
        minPointStayTime = 2,
        maxPointStayTime = 5,
    };
    private readonly AiTimer _partTimer = new();
    private bool _defends;

    public void UpdateAIObjective(AIContext context, AssaultGameLogic mode)
    {
        if (_partTimer.IsFinished)
        {
            _partTimer.Start(RoleTime);
            _defends = RandomUtils.Next(0f, 1f) < Defenders;
        }
        TeamId team = context.owner.GetTeamId();
        context.lookAt = null;
        BunkerObject? bunker = Array.Find(mode.Bunkers, b => b.Exists() && b.Team == team == _defends);
        if (bunker == null)
            return;
        Vector3 place = bunker.Object.Position;
        _area.Update(context, place);
        if (!_defends && context.owner.DistanceTo(place) < Range)
            context.lookAt = place;
    }
}

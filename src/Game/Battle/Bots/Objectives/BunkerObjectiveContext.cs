namespace Game.AI;

/// <summary>Sends a bot to fire at the other side's bunker, or to defend its own.</summary>
public sealed class BunkerObjectiveContext
{
    /// <summary>Share of the bots that stay at home.</summary>
    private const float Defenders = 0.3f;

    /// <summary>Metres from which a bunker is worth shooting at.</summary>
    private const float Range = 14;

    /// <summary>Seconds until a bot changes its part.</summary>
    private static readonly Vector2 PartTime = new(25, 50);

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
            _partTimer.Start(PartTime);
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

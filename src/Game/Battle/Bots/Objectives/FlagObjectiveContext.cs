using KNet;

namespace Game.AI;

/// <summary>
/// Sends a bot to capture the enemy flag and bring it home, to chase the carrier of its own flag, or to guard that
/// flag.
/// </summary>
public sealed class FlagObjectiveContext
{
    /// <summary>Distance in metres from its base at which a flag counts as taken.</summary>
    private const float AwayDistance = 3;
    private const float GuardRadius = 8;

    // Fractions of the bots that guard the base, and that chase a stolen flag.
    private const float Guards = 0.3f;
    private const float Hunters = 0.7f;

    /// <summary>Seconds until a bot's role is drawn again.</summary>
    private static readonly Vector2 RoleTime = new(25, 50);

    private readonly AiStayInsideArea _around = new()
    {
        minRadius = AwayDistance,
        maxRadius = GuardRadius,
        minPointStayTime = 2,
        maxPointStayTime = 5,
    };

    /// <summary>Inside the base, so that the carrier scores as soon as its own flag is back.</summary>
    private readonly AiStayInsideArea _inBase = new()
    {
        minRadius = 1,
        maxRadius = 2,
        minPointStayTime = 2,
        maxPointStayTime = 5,
    };
    private readonly AiTimer _partTimer = new();
    private float _part;

    public void UpdateAIObjective(AIContext context, CaptureTheFlagGameLogic mode)
    {
        TeamId team = context.owner.GetTeamId();
        FlagItem? own = null,
            prize = null;
        foreach (PickableItem item in NetworkEnviroment.World.GetComponents<PickableItem>() ?? [])
            if (item is FlagItem flag && flag.Exists())
                if (flag.TeamRestriction == team)
                    prize = flag;
                else
                    own = flag;
        if (own == null || prize == null || mode.GetBase(team) is not { } home)
            return;
        if (_partTimer.IsFinished)
        {
            _partTimer.Start(RoleTime);
            _part = RandomUtils.Next(0f, 1f);
        }
        bool isAway = Vector3.Distance(own.Object.Position, home) > AwayDistance;
        bool isCarrier = context.owner.picker.GetItem(PickableItemType.Flag) != null;
        if (isCarrier && isAway)
            _inBase.Update(context, home);
        else if (isCarrier)
            BotBehaviour.GoToPoint(context, home);
        else if (isAway && (_part < Hunters || prize.syncData.collector != null))
            BotBehaviour.GoToPoint(context, own.Object.Position);
        else if (_part < Guards)
            _around.Update(context, home);
        else if (prize.syncData.collector != null)
            _around.Update(context, prize.Object.Position);
        else
            BotBehaviour.GoToPoint(context, prize.Object.Position);
    }
}

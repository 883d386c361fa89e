namespace Game.AI;

/// <summary>Lets a bot of the control mode keep the place it drew for a while, instead of drawing one at each turn.</summary>
public sealed class ControlObjectiveContext
{
    /// <summary>Seconds.</summary>
    private static readonly Vector2 HoldTime = new(2.5f, 4.5f);

    private readonly AiTimer _hold = new();
    private NavigationManager.ObjectivePoint? _point;
    private bool _goesInside;

    /// <summary>Time is up, the place is of no use, or the bot is wanted elsewhere.</summary>
    /// <param name="point">Where it is wanted; null for wherever the teams meet.</param>
    public bool ShouldSelectOtherPlace(
        AIContext context,
        NavigationManager.ObjectivePoint? point,
        bool goesInside
    )
    {
        if (!_hold.IsFinished && context.objectiveIsReachable && (_point, _goesInside) == (point, goesInside))
            return false;
        (_point, _goesInside) = (point, goesInside);
        _hold.Start(HoldTime);
        return true;
    }
}

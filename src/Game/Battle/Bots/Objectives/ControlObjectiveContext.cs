namespace Game.AI;

/// <summary>
/// Lets a bot in the control mode keep its randomly chosen position for a while, instead of choosing one at each
/// update.
/// </summary>
public sealed class ControlObjectiveContext
{
    /// <summary>In seconds.</summary>
    private static readonly Vector2 HoldTime = new(2.5f, 4.5f);

    private readonly AiTimer _hold = new();
    private NavigationManager.ObjectivePoint? _point;
    private bool _goesInside;

    /// <summary>True if the time is up, the position is no longer useful, or the bot is needed elsewhere.</summary>
    /// <param name="point">Where the bot is needed; null for wherever the teams meet.</param>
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

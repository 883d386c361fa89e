namespace Game.AI;

/// <summary>
/// Keeps a bot beside the cart that its team has to push. The cart can fill a whole street, so only reachable
/// positions count, and a position is dropped when the cart cuts it off.
/// </summary>
public sealed class CartObjectiveContext
{
    private const int Tries = 5;

    // Distance in metres from the centre of the cart.
    private const float MinRadius = 1.5f;
    private const float MaxRadius = 4.5f;

    /// <summary>Seconds between two reachability checks.</summary>
    private const float CheckInterval = 0.5f;

    /// <summary>Seconds at one position.</summary>
    private static readonly Vector2 StayTime = new(2, 5);

    private readonly AiTimer _stay = new();
    private readonly AiTimer _check = new();

    public void UpdateAIObjective(AIContext context, SceneObject cart)
    {
        if (!_check.IsIntervalPassed(CheckInterval))
            return;
        if (!_stay.IsFinished && context.objectiveIsActive && context.AutoSetObjectiveReachable())
            return;
        _stay.Start(StayTime);
        if (
            NavigationManager.Instance.GetReachablePointInRange(
                context.owner.Object.Position,
                cart.Position,
                Tries,
                MinRadius,
                MaxRadius,
                out Vector3 spot,
                out _
            )
        )
            BotBehaviour.GoToPoint(context, spot);
        else
            BotBehaviour.ClearObjective(context);
    }
}

namespace Game.AI;

/// <summary>
/// Keeps a bot beside the cart that its side has to push. The cart can fill a whole street, so only spots to which there
/// is a way count, and a spot is given up when the cart has cut it off.
/// </summary>
public sealed class CartObjectiveContext
{
    private const int Tries = 5;

    // Metres from the middle of the cart.
    private const float MinRadius = 1.5f;
    private const float MaxRadius = 4.5f;

    /// <summary>Seconds between two looks for a way.</summary>
    private const float CheckInterval = 0.5f;

    /// <summary>Seconds at one spot.</summary>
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

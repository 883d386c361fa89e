namespace Game.AI;

/// <summary>Keeps a bot beside the cart that its side has to push.</summary>
public sealed class CartObjectiveContext
{
    private readonly AiStayInsideArea _area = new()
    {
        minRadius = 1.5f,
        maxRadius = 4.5f,
        minPointStayTime = 2,
        maxPointStayTime = 5,
    };

    public void UpdateAIObjective(AIContext context, SceneObject cart) =>
        _area.Update(context, cart.Position);
}

namespace Game.UI2;

/// <summary>Turns a card's face to the player.</summary>
public sealed class AnimatedCard : Component
{
    private const float HalfTurn = 180;
    private const float DegreesASecond = 540;

    [Authored]
    private SceneObject _cardBack = null!;

    /// <summary>Seconds with the back to the player.</summary>
    [Authored]
    private float _rotateDelay = 0.15f;

    public void Animate()
    {
        StopTasks();
        Show(HalfTurn);
        Run(Turn());
    }

    /// <summary>Shows its face at once.</summary>
    public void ActionCard()
    {
        StopTasks();
        Show(0);
    }

    private IEnumerator<Wait> Turn()
    {
        yield return Wait.Seconds(_rotateDelay);
        for (float angle = HalfTurn; angle > 0; angle -= DegreesASecond * Clock.Delta)
        {
            Show(angle);
            yield return Wait.Frame;
        }
        Show(0);
    }

    /// <summary>A canvas is flat: a card that turns only gets narrow.</summary>
    private void Show(float angle)
    {
        _cardBack.IsActive = angle > HalfTurn / 2;
        Object.LocalScale = new(MathF.Abs(MathF.Cos(angle / Ease.Degrees)), 1, 1);
    }
}

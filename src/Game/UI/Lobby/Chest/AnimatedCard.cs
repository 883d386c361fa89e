namespace Game.UI2;

/// <summary>Flips a card from back to front.</summary>
public sealed class AnimatedCard : Component
{
    private const float HalfTurn = 180;
    private const float DegreesPerSecond = 540;

    [Authored]
    private SceneObject _cardBack = null!;

    /// <summary>Seconds before the card starts to turn.</summary>
    [Authored]
    private float _rotateDelay = 0.15f;

    public void Animate()
    {
        StopTasks();
        Show(HalfTurn);
        Run(Turn());
    }

    /// <summary>Shows the front without an animation.</summary>
    public void ActionCard()
    {
        StopTasks();
        Show(0);
    }

    private IEnumerator<Wait> Turn()
    {
        yield return Wait.Seconds(_rotateDelay);
        for (float angle = HalfTurn; angle > 0; angle -= DegreesPerSecond * Clock.Delta)
        {
            Show(angle);
            yield return Wait.Frame;
        }
        Show(0);
    }

    /// <summary>Simulates the rotation by scaling the width, because the canvas has no perspective.</summary>
    private void Show(float angle)
    {
        _cardBack.IsActive = angle > HalfTurn / 2;
        Object.LocalScale = new(MathF.Abs(Trig.Cos(angle / Ease.Degrees)), 1, 1);
    }
}

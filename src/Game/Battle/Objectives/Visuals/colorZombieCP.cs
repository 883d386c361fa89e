/*
 * Control point visual that gives all four parts one colour while the point is neutral and leaves
 * the other states to the base class.
 */
#pragma warning disable CS8981 // named so by the levels
namespace Game;

/// <summary>A control point with its own neutral colour.</summary>
public sealed class colorZombieCP : ControlPointVisualLogic
{
    [Authored]
    public Color neutral = new(0.71f, 1, 0);

    protected override void OnWake()
    {
        base.OnWake();
        // Shows the neutral colour at once, after the base class has done its own waking.
        Apply(neutral, neutral, neutral, neutral);
    }

    protected override void GetColors(out Color background, out Color fill, out Color glow, out Color letter)
    {
        if (_controlPoint.syncData.state == ControlPoint.State.Neutral)
            background = fill = glow = letter = neutral;
        else
            base.GetColors(out background, out fill, out glow, out letter);
    }
}

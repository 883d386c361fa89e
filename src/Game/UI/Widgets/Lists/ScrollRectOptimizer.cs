/*
 * Damps a scroll view's velocity frame by frame once it moves no faster than the configured
 * threshold.
 */
namespace Game.UI;

/// <summary>Quickly stops a list that scrolls only slowly.</summary>
public sealed class ScrollRectOptimizer : Component
{
    [Authored]
    private ScrollView _scroll = null!;

    [Authored]
    private ScrollOptimizerSettings _scrollOptimizerSettings = null!;

    protected override void OnFrame()
    {
        float speed = _scroll.Velocity.Length();
        // At a stopping speed of 10, a 0.02 s frame gives a factor of 0.8; from 0.1 s on, the
        // clamp gives 0 instead of reversing the scroll.
        if (
            speed > 0
            && _scrollOptimizerSettings.ForceStopScrolling
            && speed <= _scrollOptimizerSettings.StopScrollingThreshold
        )
            _scroll.Velocity *= Math.Clamp(
                1 - Clock.Delta * _scrollOptimizerSettings.StopScrollingSpeed,
                0,
                1
            );
    }
}

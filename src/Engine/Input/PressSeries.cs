using System.Numerics;

namespace Engine;

/// <summary>
/// Quick clicks and presses of Enter in a row. Who presses quickly can't stop in time when something else appears: see
/// <see cref="SlipGuard"/>.
/// </summary>
internal sealed class PressSeries
{
    /// <summary>Seconds without a press that end a series.</summary>
    public const float Pause = 0.7f;

    private double _lastTime = double.NegativeInfinity;
    private Vector2 _pointer;
    private SlipGuard? _guard;

    /// <summary>The series began with a message that nobody had asked for, instead of a press.</summary>
    private bool _isInterruption;

    /// <summary>What ignored the last press, and since when it has done so.</summary>
    private SlipGuard? _refusing;
    private double _refusalTime;

    /// <summary>
    /// Whether a press of this frame belongs to the series. It may have been made as early as the last frame began.
    /// </summary>
    public bool IsRunning => Clock.Real - Clock.RealDelta < _lastTime + Pause;

    /// <summary>Whether the last press was one of Enter.</summary>
    public bool IsByKey { get; private set; }

    /// <summary>Adds a press, and returns whether the player can have meant this control.</summary>
    /// <param name="pointer">Where the pointer is.</param>
    public bool Add(SceneObject? control, Vector2 pointer, bool isKey)
    {
        SlipGuard? guard = control?.GetAbove<SlipGuard>();
        bool isSlip =
            guard != null
            && guard != _guard
            && IsRunning
            // Who has moved the pointer to the control has seen it.
            && (isKey ? !_isInterruption : Pointers.FindControl(_pointer) == control);
        (_lastTime, _isInterruption, IsByKey) = (Clock.Real, false, isKey);
        if (isSlip && guard != _refusing)
            (_refusing, _refusalTime) = (guard, Clock.Real);
        // A button needs a pause, but whoever keeps pressing in a dialog has seen it after a moment.
        if (isSlip && (guard!.Object == control || Clock.Real < _refusalTime + Pause))
            return false;
        (_pointer, _guard, _refusing) = (pointer, guard, null);
        return true;
    }

    /// <summary>
    /// Something else has appeared, perhaps in the same dialog. If it didn't follow a press, it may have appeared where the
    /// player was about to click.
    /// </summary>
    public void Interrupt(Vector2 pointer)
    {
        _guard = _refusing = null;
        if (Clock.Real >= _lastTime + Pause)
            (_lastTime, _pointer, _isInterruption) = (Clock.Real, pointer, true);
    }
}

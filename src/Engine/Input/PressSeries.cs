using System.Numerics;

namespace Engine;

/// <summary>
/// Quick presses in a row. Who presses quickly can't stop in time when something else appears in that place: see
/// <see cref="SlipGuard"/>.
/// </summary>
internal sealed class PressSeries
{
    /// <summary>Seconds without a press that end a series.</summary>
    public const float Pause = 0.7f;

    private double _lastTime = double.NegativeInfinity;
    private Vector2? _position;
    private SlipGuard? _guard;

    /// <summary>What ignored the last press, and since when it has done so.</summary>
    private SlipGuard? _refusing;
    private double _refusalTime;

    /// <summary>
    /// Whether a press of this frame belongs to the series. It may have been made as early as the last frame began.
    /// </summary>
    public bool IsRunning => Clock.Real - Clock.RealDelta < _lastTime + Pause;

    /// <summary>Adds a press, and returns whether the player can have meant this control.</summary>
    /// <param name="position">Null for a key, which has no position on the screen.</param>
    public bool Add(SceneObject? control, Vector2? position)
    {
        SlipGuard? guard = control?.GetAbove<SlipGuard>();
        bool isSlip =
            guard != null
            && guard != _guard
            && IsRunning
            // Who has moved the pointer to the control has seen it.
            && (_position is not { } last || Pointers.FindControl(last) == control);
        _lastTime = Clock.Real;
        if (isSlip && guard != _refusing)
            (_refusing, _refusalTime) = (guard, Clock.Real);
        // A button needs a pause, but whoever keeps pressing in a dialog has seen it after a moment.
        if (isSlip && (guard!.Object == control || Clock.Real < _refusalTime + Pause))
            return false;
        (_position, _guard, _refusing) = (position, guard, null);
        return true;
    }

    /// <summary>Something else has appeared, perhaps in the same dialog.</summary>
    /// <param name="pointer">
    /// If it didn't follow a press, it may have appeared where the player was about to press.
    /// </param>
    public void Interrupt(Vector2? pointer)
    {
        _guard = _refusing = null;
        if (pointer != null && Clock.Real >= _lastTime + Pause)
            (_lastTime, _position) = (Clock.Real, pointer);
    }
}

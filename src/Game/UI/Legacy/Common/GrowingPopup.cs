namespace Game.UI;

/// <summary>A pop-up that grows in and shrinks out, each along a curve of its own.</summary>
public abstract class GrowingPopup : Component
{
    [Authored]
    protected float _enableDuration = 0.2f;

    [Authored]
    protected float _disableDuration = 0.2f;

    [Authored]
    protected Curve _enableScaleCurve = Curve.Linear(0, 0, 1, 1);

    /// <summary>Read backwards.</summary>
    [Authored]
    protected Curve _disableScaleCurve = Curve.Linear(0, 0, 1, 1);

    /// <param name="resize">Gets the size each frame.</param>
    protected Wait Grow(Action<float> resize) =>
        Wait.For(PopupScale.Pass(_enableDuration, part => resize(_enableScaleCurve.Evaluate(part))));

    protected Wait Shrink(Action<float> resize) =>
        Wait.For(PopupScale.Pass(_disableDuration, part => resize(_disableScaleCurve.Evaluate(1 - part))));
}

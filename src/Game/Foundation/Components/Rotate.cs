/// <summary>Rotates its object around the vertical axis at a constant speed.</summary>
public sealed class Rotate : Component
{
    private const float DegreesPerSecond = 100;

    private Vector3 angle;

    protected override void OnStart() => angle = Object.Angles;

    protected override void OnFrame()
    {
        angle.Y += DegreesPerSecond * Clock.Delta;
        Object.Angles = angle;
    }
}

namespace Utils;

/// <summary>Shows whether this object is inside a cone, and the end points of some shots within the cone.</summary>
public sealed class EllipticConeTest : Component
{
    private static readonly Color Inside = new(0, 1, 0);
    private static readonly Color Outside = new(1, 0, 0);
    private static readonly Color Sample = new(0, 0, 1);

    [Authored]
    private EllipticCone? _cone;

    /// <summary>Radius of this object's marker in metres.</summary>
    [Authored]
    private float _gizmosRadius = 0.1f;

    [Authored]
    private int _pointsCount = 10;

    [Authored]
    private float _pointRadius = 0.1f;

    [Authored]
    private uint _seed;

    /// <summary>Spreads the shots evenly from left to right.</summary>
    [Authored]
    private bool _useXDistribution;

    protected override void OnOverlay()
    {
        if (!_cone.Exists() || Camera.Main.OrNull() is not { } camera)
            return;
        Mark(camera, Object.Position, _gizmosRadius, _cone.IsInside(Object.Position) ? Inside : Outside);
        // Produces the same shots in every frame.
        Rng.Shared.Seed(_seed);
        for (int shot = 1; shot <= _pointsCount; shot++)
        {
            float share = shot / (_pointsCount + 1f);
            Mark(
                camera,
                _cone.GetRandomDirection(useXDistribution: _useXDistribution, xValue: share),
                _pointRadius,
                Sample
            );
        }
    }

    private static void Mark(Camera camera, Vector3 place, float radius, Color color)
    {
        Vector3 view = camera.ToView(place);
        if (view.Z <= 0)
            return;
        Vector2 screen = App.ScreenSize;
        float height = camera.ToView(place + 2 * radius * camera.Object.Up).Y - view.Y;
        Overlay.LabelStyle = new()
        {
            Size = (int)(height * screen.Y),
            Align = Align.MiddleCenter,
            Color = color,
        };
        Overlay.Label(new(view.X * screen.X, (1 - view.Y) * screen.Y, 0, 0), "●");
    }
}

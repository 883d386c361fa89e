using Game;

/// <summary>Moves an object along a path and turns it smoothly.</summary>
public sealed class WaypointsTest : Component
{
    /// <summary>In metres.</summary>
    private const float LeastMove = 0.01f;

    [Authored]
    private Waypoints waypoints = null!;

    /// <summary>Where to go, in metres along the path.</summary>
    [Authored]
    public float TargetDistance;

    /// <summary>Seconds that a turn takes.</summary>
    [Authored]
    private float RotationSmoothTime = 0.1f;

    private float InternalDistance = -1;
    private Vector3 RotationVelocity;
    private Vector3 NewVec;

    /// <summary>For a slider: 0 is the first point, 1 the last.</summary>
    public void GoToShare(float share) => TargetDistance = share * (waypoints.GetTotalDistance() - LeastMove);

    protected override void OnStart() => NewVec = Object.Forward;

    protected override void OnFrame()
    {
        if (!waypoints.Exists())
            return;
        float way = TargetDistance - InternalDistance;
        if (MathF.Abs(way) >= LeastMove)
        {
            NewVec = waypoints.GetVectorAtDistance(TargetDistance, MathF.Sign(way));
            // A turn on the spot has no shorter way to either side.
            if (Vector3.Dot(NewVec, -Object.Forward) >= 0.98f)
                Object.Forward = NewVec;
            InternalDistance = TargetDistance;
            Object.Position = waypoints.GetPointAtDistance(TargetDistance);
        }
        Vector3 forward = Smooth(Object.Forward, NewVec, Clock.Delta);
        if (forward.LengthSquared() > 1e-6f)
            Object.Forward = forward;
    }

    /// <summary>A critically damped spring.</summary>
    private Vector3 Smooth(Vector3 from, Vector3 to, float seconds)
    {
        float pull = 2 / MathF.Max(RotationSmoothTime, 1e-4f);
        Vector3 gap = from - to;
        Vector3 push = (RotationVelocity + pull * gap) * seconds;
        float fade = MathF.Exp(-pull * seconds);
        RotationVelocity = (RotationVelocity - pull * push) * fade;
        return to + (gap + push) * fade;
    }
}

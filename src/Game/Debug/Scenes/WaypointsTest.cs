using Game;

/// <summary>Moves an object along a path and smooths its rotation.</summary>
public sealed class WaypointsTest : Component
{
    private const float LeastMove = 0.01f;

    [Authored]
    private Waypoints waypoints = null!;

    /// <summary>Target position in metres along the path.</summary>
    [Authored]
    public float TargetDistance;

    /// <summary>Duration of a turn in seconds.</summary>
    [Authored]
    private float RotationSmoothTime = 0.1f;

    private float InternalDistance = -1;
    private Vector3 RotationVelocity;
    private Vector3 NewVec;

    /// <summary>Takes a slider value: 0 is the first waypoint, 1 the last.</summary>
    [CalledByContent]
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
            // A reversal has no shorter side to rotate to, so it is immediate.
            if (Vector3.Dot(NewVec, -Object.Forward) >= 0.98f)
                Object.Forward = NewVec;
            InternalDistance = TargetDistance;
            Object.Position = waypoints.GetPointAtDistance(TargetDistance);
        }
        Vector3 forward = Smooth(Object.Forward, NewVec, Clock.Delta);
        if (forward.LengthSquared() > 1e-6f)
            Object.Forward = forward;
    }

    /// <summary>Critically damped spring.</summary>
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

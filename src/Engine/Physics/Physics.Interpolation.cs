using System.Numerics;

namespace Engine;

// Bodies move in steps, and some frames have more steps than others. So that a movement looks even, the picture shows each
// body interpolated between its poses before and after the last step. Bodies are there from OnLateFrame until the frame has
// been drawn; all other code, and the simulation, only know their real poses.
public static partial class Physics
{
    // What moves or turns further within a step was put elsewhere, and is not shown on the way.
    private const float LongestWay = 3;
    private const float LeastCosineOfHalfTurn = 0.7f;

    private static readonly List<(SceneObject Object, Pose Real, Pose Shown)> Shown = [];
    private static readonly List<Body> Unmoved = [];

    /// <summary>
    /// Raised when the bodies are where the picture shows them. Objects that follow a body without being its descendants can
    /// then be moved with <see cref="ShowAt"/>.
    /// </summary>
    public static event Action? Interpolated;

    /// <summary>Moves an object for the picture only: after the frame it is back at its real place.</summary>
    public static void ShowAt(SceneObject o, Vector3 position, Quaternion rotation)
    {
        Pose real = o.LocalPose;
        o.SetWorldPose(position, rotation);
        Shown.Add((o, real, o.LocalPose));
    }

    internal static void BeginStep()
    {
        if (App.Desktop == null)
            return;
        foreach (Body body in Bodies)
            body.BeginStep();
    }

    internal static void EndStep()
    {
        if (App.Desktop == null)
            return;
        foreach (Body body in Bodies)
            body.EndStep();
    }

    internal static void Interpolate()
    {
        if (App.Desktop == null)
            return;
        SyncShapes();
        float part = Clock.StepPart;
        foreach (Body body in Bodies)
        {
            if (
                !body.HasMoved(out Pose from, out Pose to)
                || Vector3.DistanceSquared(from.Position, to.Position) > LongestWay * LongestWay
                || MathF.Abs(Quaternion.Dot(from.Rotation, to.Rotation)) < LeastCosineOfHalfTurn
            )
                continue;
            Pose shown = Pose.Lerp(from, to, part);
            body.Object.LocalPose = shown;
            Shown.Add((body.Object, to, shown));
        }
        Interpolated?.Invoke();
        // The simulation must not notice.
        foreach (Body body in Bodies)
            body.Stay();
    }

    internal static void EndInterpolation()
    {
        if (Shown.Count == 0)
            return;
        foreach (Body body in Bodies)
        {
            if (body.IsInPlace)
                Unmoved.Add(body);
        }
        for (int i = Shown.Count - 1; i >= 0; i--)
        {
            (SceneObject o, Pose real, Pose shown) = Shown[i];
            // Other code may have moved it meanwhile.
            if (o.LocalPose == shown)
                o.LocalPose = real;
        }
        foreach (Body body in Unmoved)
            body.Stay();
        Shown.Clear();
        Unmoved.Clear();
    }
}

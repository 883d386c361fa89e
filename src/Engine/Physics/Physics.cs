using System.Numerics;

namespace Engine;

/// <summary>The simulation and what can be asked of it.</summary>
public static partial class Physics
{
    /// <summary>Switched off, nothing moves by itself and no contact or trigger is told; queries still work.</summary>
    public static bool IsRunning { get; set; } = true;

    public static Vector3 Gravity { get; set; } = new(0, -9.81f, 0);

    /// <summary>Two colliders that pass through each other from now on, or no longer.</summary>
    [Pending("ignored pairs")]
    public static void Ignore(Collider a, Collider b, bool ignore = true) { }

    [Pending("empties the world")]
    internal static void Reset() { }

    [Pending("one step: poses in, simulation, poses out, contacts, triggers")]
    internal static void Advance() { }
}

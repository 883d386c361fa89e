/*
 * Declares reset and step calls for physics, both with empty bodies.
 */
namespace Engine;

public static partial class Physics
{
    [Pending("empties the world")]
    internal static void Reset() { }

    [Pending("one step: poses in, simulation, poses out, contacts, triggers")]
    internal static void Advance() { }
}

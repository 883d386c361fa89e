/*
 * Declares the paired calls around a pass, both with empty bodies.
 */
namespace Engine;

public static class Overlay
{
    [Pending("begins a pass")]
    internal static void Begin() { }

    [Pending("ends a pass")]
    internal static void End() { }
}

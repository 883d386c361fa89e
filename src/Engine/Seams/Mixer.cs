/*
 * Declares sound reset and per-frame calls, both with empty bodies.
 */
namespace Engine;

public static class Mixer
{
    [Pending("silences everything")]
    internal static void Reset() { }

    [Pending("moves all voices")]
    internal static void Advance(float realSeconds) { }
}

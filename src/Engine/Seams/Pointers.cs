/*
 * Declares pointer reset and advance calls, both with empty bodies.
 */
namespace Engine;

public static class Pointers
{
    [Pending("forgets all pointers")]
    internal static void Reset() { }

    [Pending("hands the pointers to the UI")]
    internal static void Advance() { }
}

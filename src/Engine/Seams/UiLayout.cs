/*
 * Declares canvas reset and layout calls, both with empty bodies.
 */
namespace Engine;

internal static class UiLayout
{
    [Pending("forgets all canvases")]
    public static void Reset() { }

    [Pending("lays out what changed")]
    public static void Settle() { }
}

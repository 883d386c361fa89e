/*
 * Declares the reset, frame and step calls for animators; their bodies are empty, so calling them
 * changes nothing.
 */
namespace Engine;

internal static class Animation
{
    [Pending("forgets all animators")]
    public static void Reset() { }

    [Pending("moves all animators by a frame")]
    public static void Advance(float seconds) { }

    [Pending("moves the animators that run in steps")]
    public static void AdvanceStep() { }
}

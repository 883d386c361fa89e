namespace Engine;

public static class Scenes
{
    [Pending("forgets all scenes")]
    internal static void Reset() { }

    [Pending("carries out the loads asked for")]
    internal static void Advance() { }
}

namespace Engine;

internal static class Particles
{
    [Pending("moves all emitters and trails")]
    public static void Advance(float seconds) { }
}

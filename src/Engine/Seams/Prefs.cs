/*
 * Declares calls to read and write stored keys; both bodies are empty.
 */
namespace Engine;

public static class Prefs
{
    [Pending("reads the stored keys")]
    internal static void Open() { }

    [Pending("writes the stored keys")]
    public static void Save() { }
}

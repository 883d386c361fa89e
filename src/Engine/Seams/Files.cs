/*
 * Accepts the application options in Open, whose body does nothing.
 */
namespace Engine;

public static class Files
{
    [Pending("finds the folders")]
    internal static void Open(AppOptions options) { }
}

using System.Runtime.InteropServices;

namespace Client;

/// <summary>
/// Checks the libraries without which the game would end in a stack trace. Only Linux may lack some; elsewhere they come
/// with the system or the game.
/// </summary>
internal static class SystemLibraries
{
    /// <returns>A message for the user, or null if nothing is missing.</returns>
    public static string? FindMissing(bool isWithoutWindow)
    {
        if (!OperatingSystem.IsLinux())
            return null;
        (string File, string Package)[] needed = isWithoutWindow
            ? [("libfontconfig.so.1", "libfontconfig1")]
            :
            [
                ("libfontconfig.so.1", "libfontconfig1"),
                ("libX11.so.6", "libx11-6"),
                ("libGL.so.1", "libgl1"),
            ];
        foreach ((string file, string package) in needed)
            if (!NativeLibrary.TryLoad(file, out _))
                return $"The game needs the system library {file}. On Debian it is in the package {package}.";
        return null;
    }
}

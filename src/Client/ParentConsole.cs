using System.Runtime.InteropServices;

namespace Client;

/// <summary>
/// The console that the game was started from. Windows opens no console for the game, so that players who start it with
/// the mouse don't see one, and doesn't connect it with an open one either.
/// </summary>
internal static partial class ParentConsole
{
    private const int Parent = -1,
        Output = -11;
    private const int File = 1,
        Pipe = 3;

    public static void Connect()
    {
        // An output that goes elsewhere would be replaced by the console.
        if (OperatingSystem.IsWindows() && GetFileType(GetStdHandle(Output)) is not (File or Pipe))
            AttachConsole(Parent);
    }

    [LibraryImport("kernel32")]
    private static partial nint GetStdHandle(int which);

    [LibraryImport("kernel32")]
    private static partial int GetFileType(nint file);

    [LibraryImport("kernel32")]
    private static partial int AttachConsole(int process);
}

using System.Runtime.InteropServices;

namespace Client;

/// <summary>
/// The console that the game was started from. Windows opens no console for the game, so that players who start it with
/// the mouse don't see one, and doesn't connect it with an open one either.
/// </summary>
internal static partial class ParentConsole
{
    private const int Parent = -1,
        Output = -11,
        Errors = -12;
    private const int File = 1,
        Pipe = 3;

    public static void Connect()
    {
        if (!OperatingSystem.IsWindows())
            return;
        nint output = GetStdHandle(Output);
        nint errors = GetStdHandle(Errors);
        AttachConsole(Parent);
        Keep(Output, output);
        Keep(Errors, errors);
    }

    /// <summary>The console also replaces what the caller has sent elsewhere.</summary>
    private static void Keep(int which, nint former)
    {
        if (GetFileType(former) is File or Pipe)
            SetStdHandle(which, former);
    }

    [LibraryImport("kernel32")]
    private static partial nint GetStdHandle(int which);

    [LibraryImport("kernel32")]
    private static partial int SetStdHandle(int which, nint file);

    [LibraryImport("kernel32")]
    private static partial int GetFileType(nint file);

    [LibraryImport("kernel32")]
    private static partial int AttachConsole(int process);
}

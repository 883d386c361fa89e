using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Tells the player why the game can't start or go on.</summary>
public static partial class Notice
{
    private const uint ErrorIcon = 0x10,
        OnTop = 0x40000;

    /// <summary>Prints a text, or shows it in a dialog if Windows has started the game without an output.</summary>
    public static void Show(string text)
    {
        Console.Error.WriteLine(text);
        if (OperatingSystem.IsWindows() && Console.OpenStandardError() == Stream.Null)
            MessageBox(0, text, "Skirmaro", ErrorIcon | OnTop);
    }

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBox(nint owner, string text, string title, uint kind);
}

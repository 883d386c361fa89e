using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Tells the player why the game can't start or go on.</summary>
public static partial class Notice
{
    private const uint ErrorIcon = 0x10,
        OnTop = 0x40000;

    /// <summary>Prints a text, or shows it in a dialog if Windows has started the game without an output.</summary>
    public static void Show(string text, bool isError = true)
    {
        (isError ? Console.Error : Console.Out).WriteLine(text);
        Stream output = isError ? Console.OpenStandardError() : Console.OpenStandardOutput();
        if (OperatingSystem.IsWindows() && output == Stream.Null)
            MessageBox(0, text, "Skirmaro", OnTop | (isError ? ErrorIcon : 0));
    }

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBox(nint owner, string text, string title, uint kind);
}

using System.Diagnostics;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Client.Tests;

/// <summary>A screen of the tests' own: no key goes astray there, and nobody else moves the mouse.</summary>
public sealed class VirtualScreen : IDisposable
{
    public static readonly Vector2 Size = new(1280, 720);

    readonly Process _server;

    public VirtualScreen()
    {
        // By default it starts anew when its last window closes, and refuses whoever comes meanwhile.
        var start = new ProcessStartInfo(
            "Xvfb",
            $"-displayfd 1 -screen 0 {Size.X}x{Size.Y}x24 -nolisten tcp -noreset"
        )
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        _server = Process.Start(start)!;
        string number = _server.StandardOutput.ReadLine()
            ?? throw new InvalidOperationException("No virtual screen: " + _server.StandardError.ReadToEnd());
        Display = ":" + number;
    }

    public string Display { get; }

    /// <summary>Windows of this process will open here.</summary>
    public void UseForWindows() =>
        // The runtime keeps its own copy of the environment, which the window's library doesn't see.
        Assert.Equal(0, setenv("DISPLAY", Display, 1));

    [DllImport("libc")]
    static extern int setenv(string name, string value, int overwrite);

    /// <summary>Works keys and mouse, in the words of xdotool. On return the events wait for the window.</summary>
    public void Send(string words)
    {
        var start = new ProcessStartInfo("xdotool", words) { Environment = { ["DISPLAY"] = Display } };
        using var tool = Process.Start(start)!;
        tool.WaitForExit();
        Assert.True(tool.ExitCode == 0, $"xdotool {words} ended with {tool.ExitCode}");
    }

    public void Dispose()
    {
        _server.Kill();
        _server.Dispose();
    }
}

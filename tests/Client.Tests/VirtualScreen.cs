using System.Diagnostics;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Client.Tests;

/// <summary>An Xvfb screen for the tests, isolated from the developer's keys and mouse.</summary>
public sealed class VirtualScreen : IDisposable
{
    public static readonly Vector2 Size = new(1280, 720);

    /// <summary>The variable by which windows recognize a Wayland desktop.</summary>
    public const string WaylandName = "WAYLAND_DISPLAY";

    private readonly Process _server;

    public VirtualScreen()
    {
        // By default Xvfb resets when its last client disconnects, and refuses new connections meanwhile.
        ProcessStartInfo start = new(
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
        // This screen isn't part of the developer's desktop, which may use Wayland.
        Environment.SetEnvironmentVariable(WaylandName, null);
    }

    public string Display { get; }

    /// <summary>Makes this process open its windows on the virtual screen.</summary>
    public void UseForWindows() =>
        // .NET's Environment.SetEnvironmentVariable doesn't change the variables that native libraries see.
        Assert.Equal(0, setenv("DISPLAY", Display, 1));

    [DllImport("libc")]
    private static extern int setenv(string name, string value, int overwrite);

    /// <summary>Sends key and mouse events with xdotool. They are in the window's queue on return.</summary>
    public void Send(string words)
    {
        ProcessStartInfo start = new("xdotool", words) { Environment = { ["DISPLAY"] = Display } };
        using Process tool = Process.Start(start)!;
        tool.WaitForExit();
        Assert.True(tool.ExitCode == 0, $"xdotool {words} ended with {tool.ExitCode}");
    }

    /// <summary>Ends the X server under its windows.</summary>
    public void End() => _server.Kill();

    public void Dispose()
    {
        _server.Kill();
        _server.Dispose();
    }
}

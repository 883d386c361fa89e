using System.Diagnostics;

namespace Client.Tests;

/// <summary>The machine's own screen, or a virtual one for as long as the tests run.</summary>
public sealed class VirtualScreen : IDisposable
{
    readonly Process? _server;

    public VirtualScreen()
    {
        if (Environment.GetEnvironmentVariable("DISPLAY") is { Length: > 0 })
            return;
        // By default it starts anew when its last window closes, and refuses whoever comes meanwhile.
        var start = new ProcessStartInfo("Xvfb", "-displayfd 1 -screen 0 1920x1200x24 -nolisten tcp -noreset")
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        _server = Process.Start(start)!;
        string number = _server.StandardOutput.ReadLine()
            ?? throw new InvalidOperationException("No virtual screen: " + _server.StandardError.ReadToEnd());
        Display = ":" + number;
    }

    /// <summary>What the program must be told; null where it knows.</summary>
    public string? Display { get; }

    public void Dispose()
    {
        _server?.Kill();
        _server?.Dispose();
    }
}

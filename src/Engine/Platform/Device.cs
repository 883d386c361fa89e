using System.Numerics;

namespace Engine;

/// <summary>Facts about the machine that the game is told.</summary>
public sealed class Device
{
    public string Model { get; } = "Desktop";
    public string System { get; } = Environment.OSVersion.VersionString;
    public int MemoryMegabytes { get; } = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);
    public int Processors { get; } = Environment.ProcessorCount;

    /// <summary>No version of a phone's system.</summary>
    public int SystemLevel => -1;

    /// <summary>The part of the screen that nothing covers: all of it.</summary>
    public Rect SafeArea => new(0, 0, App.ScreenSize.X, App.ScreenSize.Y);

    public void Vibrate(int milliseconds) { }
}

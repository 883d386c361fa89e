namespace Engine;

/// <summary>Facts about the machine that the game is told.</summary>
public sealed class Device
{
    public string Model { get; } = "Desktop";
    public string System { get; } = Environment.OSVersion.VersionString;
    public int MemoryMegabytes { get; } = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    /// <summary>A desktop has nothing that could.</summary>
    public void Vibrate(int milliseconds) { }
}

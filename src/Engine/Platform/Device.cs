namespace Engine;

/// <summary>Information about the device.</summary>
public sealed class Device
{
    public string Model { get; } = "Desktop";
    public string System { get; } = Environment.OSVersion.VersionString;
    public int MemoryMegabytes { get; } = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    /// <summary>Whether the screen stays on without input.</summary>
    public bool KeepsScreenOn { get; set; }

    /// <summary>Does nothing: desktops can't vibrate.</summary>
    public void Vibrate(int milliseconds) { }
}

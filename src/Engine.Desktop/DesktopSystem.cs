using System.Diagnostics;

namespace Engine.Desktop;

/// <summary>
/// What the window library leaves to the systems, or doesn't do well enough on one of them. On a system without a class of
/// its own the game runs without it.
/// </summary>
internal class DesktopSystem
{
    public static readonly DesktopSystem Current =
        OperatingSystem.IsLinux() ? new LinuxSystem()
        : OperatingSystem.IsWindows() ? new WindowsSystem()
        : new();

    /// <summary>The window was moved or resized.</summary>
    public bool HasPlaceChanged { get; set; }

    /// <summary>How many pixels a window should have for each of an ordinary screen.</summary>
    public virtual float Density => 1;

    /// <summary>
    /// The part of the screen's width and height that a window can have. Some systems don't keep its title bar on the screen,
    /// and its lower edge above the task bar.
    /// </summary>
    public virtual float Room => 1;

    /// <summary>To be called after the window was opened.</summary>
    public virtual void Connect(string title) => MouseButtons.Reset(isTold: false);

    /// <summary>Returns null while there is no audio device.</summary>
    public virtual IAudioDevice? OpenAudio() => null;

    /// <inheritdoc cref="KeyboardLayout.Find"/>
    /// <param name="scanCode">Tells the place of the key.</param>
    public virtual char? FindCharacter(int scanCode) => null;

    /// <summary>To be called every frame. An input method may only take the keys while the player writes a text.</summary>
    public virtual void AllowInputMethod(bool isAllowed) { }

    /// <summary>Counts as input for all programs that measure how long there was none.</summary>
    public virtual void HoldOffScreenSaver() { }

    /// <summary>Shows each frame for at least this many refreshes of the screen.</summary>
    public virtual void WaitForRefreshes(int count) { }

    /// <summary>How to open an address in the player's browser.</summary>
    public virtual ProcessStartInfo Browse(string url) => new(url) { UseShellExecute = true };

    /// <summary>Returns native memory that was freed.</summary>
    public virtual void TrimMemory() { }
}

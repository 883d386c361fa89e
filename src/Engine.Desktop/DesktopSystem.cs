using System.Diagnostics;
using System.Numerics;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Engine.Desktop;

/// <summary>
/// What the window library leaves to the systems, or doesn't do well enough on one of them. A system without a class of its
/// own gets only what the window library offers.
/// </summary>
internal class DesktopSystem
{
    public static readonly DesktopSystem Current =
        OperatingSystem.IsLinux() ? new LinuxSystem()
        : OperatingSystem.IsWindows() ? new WindowsSystem()
        : new();

    /// <summary>The window was moved or resized.</summary>
    public bool HasPlaceChanged { get; set; }

    /// <summary>The system has changed the window's state, for example to full screen.</summary>
    public bool HasStateChanged { get; set; }

    /// <summary>
    /// The magnification that the player has chosen for the screen, 1.5 for 150 %, if programs have to apply it themselves.
    /// </summary>
    public virtual float DisplayScale => 1;

    /// <summary>
    /// The part of the screen that the inside of a new window can fill. On Windows the title bar and the task bar are left
    /// out; window managers elsewhere see to them.
    /// </summary>
    public virtual Rect WorkArea
    {
        get
        {
            int monitor = GetCurrentMonitor();
            Vector2 corner = GetMonitorPosition(monitor);
            return new(corner.X, corner.Y, GetMonitorWidth(monitor), GetMonitorHeight(monitor));
        }
    }

    public virtual bool IsFullScreen => IsWindowState(ConfigFlags.BorderlessWindowMode);

    /// <summary>To be called after the window was opened.</summary>
    public virtual void Connect(string title) => MouseButtons.Reset(usesEvents: false);

    /// <summary>To be called before the window is closed.</summary>
    public virtual void Disconnect() { }

    /// <summary>Waits until the system has carried out all changes of the window.</summary>
    public virtual void Sync() { }

    /// <summary>Makes the window visible.</summary>
    public virtual void Show(bool isMaximized)
    {
        if (isMaximized)
            MaximizeWindow();
        ClearWindowState(ConfigFlags.HiddenWindow);
    }

    /// <summary>Switches to full screen or back.</summary>
    public virtual void ToggleFullScreen()
    {
        ToggleFrame();
        // It would cover the window that the player switches to.
        ClearWindowState(ConfigFlags.TopmostWindow);
    }

    /// <summary>Makes the window a frameless one that covers the screen and stays above all others, or ends that.</summary>
    protected static void ToggleFrame()
    {
        // Has no effect on a hidden window.
        ClearWindowState(ConfigFlags.HiddenWindow);
        ToggleBorderlessWindowed();
    }

    /// <summary>Whether the pointer can be captured now.</summary>
    public virtual bool TryGrabPointer() => true;

    /// <summary>Returns null while there is no audio device.</summary>
    public virtual IAudioDevice? OpenAudio() => null;

    /// <inheritdoc cref="KeyboardLayout.Find"/>
    /// <param name="scanCode">Tells the place of the key.</param>
    public virtual char? FindCharacter(int scanCode) => null;

    /// <summary>To be called every frame. An input method may only take the keys while the player writes a text.</summary>
    public virtual void AllowInputMethod(bool isAllowed) { }

    /// <summary>
    /// To be called every frame. Tells the window library which keys were released while the window didn't have the
    /// keyboard.
    /// </summary>
    public virtual void ReleaseMissedKeys() { }

    /// <summary>Counts as input for all programs that measure how long there was none.</summary>
    public virtual void HoldOffScreenSaver() { }

    /// <summary>Shows each frame for at least this many refreshes of the screen.</summary>
    public virtual void WaitForRefreshes(int count) { }

    /// <summary>How to open an address in the player's browser.</summary>
    public virtual ProcessStartInfo Browse(string url) => new(url) { UseShellExecute = true };

    /// <summary>Returns native memory that was freed.</summary>
    public virtual void TrimMemory() { }
}

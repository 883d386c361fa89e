using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>Linux, with X11 or XWayland.</summary>
internal sealed class LinuxSystem : DesktopSystem
{
    public override bool IsFullScreen => base.IsFullScreen || FullScreen.IsOn;

    public override void Connect(string title)
    {
        X11.Connect(title);
        MouseButtons.Listen();
        KeyEvents.Listen();
    }

    public override void Disconnect() => X11.Disconnect();

    public override void Sync() => X11.Sync();

    public override void ToggleFullScreen()
    {
        if (base.IsFullScreen || !FullScreen.IsSupported)
            ToggleFrame();
        else
            FullScreen.Set(!FullScreen.IsOn);
    }

    public override bool TryGrabPointer() => X11.TryGrabPointer();

    /// <summary>Plays on the sound server if there is one, otherwise directly on the hardware.</summary>
    public override IAudioDevice? OpenAudio() => (IAudioDevice?)PulseDevice.Open() ?? AlsaDevice.Open();

    public override char? FindCharacter(int scanCode) => KeyboardLayout.FindInX11(scanCode);

    public override void AllowInputMethod(bool isAllowed) => KeyEvents.AllowInputMethod(isAllowed);

    public override void ReleaseMissedKeys() => KeyEvents.ReleaseMissed();

    public override void HoldOffScreenSaver()
    {
        if (X11.Display != 0)
            X11.XResetScreenSaver(X11.Display);
    }

    public override void WaitForRefreshes(int count) => X11.WaitForRefreshes(count);

    public override ProcessStartInfo Browse(string url) =>
        new("xdg-open", [url]) { RedirectStandardError = true };

    public override void TrimMemory()
    {
        try
        {
            TrimMemory(0);
        }
        catch (EntryPointNotFoundException)
        {
            // Only glibc has this function; others return memory by themselves.
        }
    }

    [DllImport("libc", EntryPoint = "malloc_trim")]
    private static extern int TrimMemory(nint keep);
}

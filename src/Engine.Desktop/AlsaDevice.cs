using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>Plays directly on the hardware, for computers without a sound server.</summary>
internal sealed unsafe class AlsaDevice : IAudioDevice
{
    private const string Library = "libasound.so.2";
    private const int Playback = 0;
    private const int Float32 = 14;
    private const int Interleaved = 3;

    private readonly nint _device;

    private AlsaDevice(nint device) => _device = device;

    public static AlsaDevice? Open()
    {
        // While the sound server restarts, this would take the hardware away from it.
        if (PulseDevice.WasOpened)
            return null;
        try
        {
            // Without a sound card, the library prints twenty lines of errors.
            SetErrorHandler(&Ignore);
            if (Open(out nint device, "default", Playback, 0) < 0)
                return null;
            if (SetFormat(device, Float32, Interleaved, 2, Mixer.Rate, 1, IAudioDevice.Latency) >= 0)
                return new AlsaDevice(device);
            _ = Close(device);
            return null;
        }
        catch (DllNotFoundException)
        {
            return null;
        }
    }

    public bool Write(ReadOnlySpan<float> samples)
    {
        fixed (float* data = samples)
        {
            for (int at = 0; at < samples.Length; )
            {
                nint frames = Write(_device, data + at, (nuint)(samples.Length - at) / 2);
                // Playback stops when the device runs out of samples, and can go on from there.
                if (frames < 0 && Recover(_device, (int)frames, 1) < 0)
                    return false;
                at += Math.Max((int)frames, 0) * 2;
            }
        }
        return true;
    }

    public void Dispose() => _ = Close(_device);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ignore(byte* file, int line, byte* function, int error, byte* text) { }

    [DllImport(Library, EntryPoint = "snd_lib_error_set_handler")]
    private static extern int SetErrorHandler(
        delegate* unmanaged[Cdecl]<byte*, int, byte*, int, byte*, void> handler
    );

    [DllImport(Library, EntryPoint = "snd_pcm_open")]
    private static extern int Open(out nint device, string name, int direction, int mode);

    [DllImport(Library, EntryPoint = "snd_pcm_set_params")]
    private static extern int SetFormat(
        nint device,
        int format,
        int access,
        uint channels,
        uint rate,
        int resamples,
        uint latency
    );

    [DllImport(Library, EntryPoint = "snd_pcm_writei")]
    private static extern nint Write(nint device, void* data, nuint frames);

    [DllImport(Library, EntryPoint = "snd_pcm_recover")]
    private static extern int Recover(nint device, int error, int isSilent);

    [DllImport(Library, EntryPoint = "snd_pcm_close")]
    private static extern int Close(nint device);
}

using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>Plays through PulseAudio, or PipeWire, which offers the same interface.</summary>
internal sealed unsafe class PulseDevice : IAudioDevice
{
    private const string Library = "libpulse-simple.so.0";
    private const int Playback = 1;
    private const int Float32 = 5;
    private const uint Default = uint.MaxValue;

    private readonly nint _stream;

    private PulseDevice(nint stream) => _stream = stream;

    /// <summary>Whether this computer has a sound server, even if it isn't running at the moment.</summary>
    public static bool WasOpened { get; private set; }

    public static PulseDevice? Open()
    {
        Format format = new()
        {
            Kind = Float32,
            Rate = Mixer.Rate,
            Channels = 2,
        };
        BufferSizes buffer = new()
        {
            Most = Default,
            Target = (uint)(Mixer.Rate * 2L * sizeof(float) * IAudioDevice.Latency / 1_000_000),
            Start = Default,
            Request = Default,
            Fragment = Default,
        };
        try
        {
            nint stream = New(null, "Skirmaro", Playback, null, "Game", &format, null, &buffer, null);
            if (stream == 0)
                return null;
            WasOpened = true;
            return new PulseDevice(stream);
        }
        catch (DllNotFoundException)
        {
            return null;
        }
    }

    public bool Write(ReadOnlySpan<float> samples)
    {
        fixed (float* data = samples)
            return Write(_stream, data, (nuint)samples.Length * sizeof(float), null) >= 0;
    }

    public void Dispose() => Free(_stream);

    private struct Format
    {
        public int Kind;
        public uint Rate;
        public byte Channels;
    }

    /// <summary>In bytes.</summary>
    private struct BufferSizes
    {
        public uint Most;
        public uint Target;
        public uint Start;
        public uint Request;
        public uint Fragment;
    }

    [DllImport(Library, EntryPoint = "pa_simple_new")]
    private static extern nint New(
        string? server,
        string program,
        int direction,
        string? device,
        string stream,
        Format* format,
        void* channelMap,
        BufferSizes* buffer,
        int* error
    );

    [DllImport(Library, EntryPoint = "pa_simple_write")]
    private static extern int Write(nint stream, void* data, nuint bytes, int* error);

    [DllImport(Library, EntryPoint = "pa_simple_free")]
    private static extern void Free(nint stream);
}

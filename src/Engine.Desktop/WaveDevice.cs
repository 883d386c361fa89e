using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>Plays through the sound mixer of Windows, which follows the player from one device to the next.</summary>
internal sealed unsafe class WaveDevice : IAudioDevice
{
    private const string Library = "winmm";
    private const uint Default = uint.MaxValue;
    private const ushort Floats = 3;
    private const uint SignalsEvent = 0x50000;
    private const uint IsQueued = 0x10;

    /// <summary>A tenth of a second in all. Nobody has measured yet whether Windows plays less without gaps.</summary>
    private const int Count = 10;

    /// <summary>A device that was unplugged may never return its buffers.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(1);

    private readonly nint _device;
    private readonly AutoResetEvent _hasPlayed;
    private readonly Buffer* _buffers = (Buffer*)NativeMemory.AllocZeroed(Count, (nuint)sizeof(Buffer));
    private int _next;

    private WaveDevice(nint device, AutoResetEvent hasPlayed) => (_device, _hasPlayed) = (device, hasPlayed);

    public static WaveDevice? Open()
    {
        Format format = new()
        {
            Kind = Floats,
            Channels = 2,
            Rate = Mixer.Rate,
            BytesPerSecond = Mixer.Rate * 2 * sizeof(float),
            BytesPerStep = 2 * sizeof(float),
            Bits = 8 * sizeof(float),
        };
        AutoResetEvent hasPlayed = new(false);
        nint signal = hasPlayed.SafeWaitHandle.DangerousGetHandle();
        if (waveOutOpen(out nint device, Default, &format, signal, 0, SignalsEvent) == 0)
            return new(device, hasPlayed);
        hasPlayed.Dispose();
        return null;
    }

    public bool Write(ReadOnlySpan<float> samples)
    {
        Buffer* buffer = _buffers + _next;
        _next = (_next + 1) % Count;
        while ((buffer->Header.State & IsQueued) != 0)
            if (!_hasPlayed.WaitOne(Patience))
                return false;
        _ = waveOutUnprepareHeader(_device, &buffer->Header, sizeof(Header));
        buffer->Header = new() { Samples = buffer->Samples, Bytes = (uint)samples.Length * sizeof(float) };
        samples.CopyTo(new(buffer->Samples, AudioOutput.BufferLength));
        return waveOutPrepareHeader(_device, &buffer->Header, sizeof(Header)) == 0
            && waveOutWrite(_device, &buffer->Header, sizeof(Header)) == 0;
    }

    public void Dispose()
    {
        _ = waveOutReset(_device);
        // After a failure the device may still use the buffers.
        if (waveOutClose(_device) == 0)
            NativeMemory.Free(_buffers);
        _hasPlayed.Dispose();
    }

    private struct Format
    {
        public ushort Kind;
        public ushort Channels;
        public int Rate;
        public int BytesPerSecond;
        public ushort BytesPerStep;
        public ushort Bits;
        public ushort More;
    }

    private struct Header
    {
        public float* Samples;
        public uint Bytes;
        public uint Recorded;
        public nint Tag;
        public uint State;
        public uint Loops;
        public nint Next;
        public nint Reserved;
    }

    private struct Buffer
    {
        public Header Header;
        public fixed float Samples[AudioOutput.BufferLength];
    }

    [DllImport(Library)]
    private static extern int waveOutOpen(
        out nint device,
        uint number,
        Format* format,
        nint signal,
        nint data,
        uint flags
    );

    [DllImport(Library)]
    private static extern int waveOutPrepareHeader(nint device, Header* header, int size);

    [DllImport(Library)]
    private static extern int waveOutUnprepareHeader(nint device, Header* header, int size);

    [DllImport(Library)]
    private static extern int waveOutWrite(nint device, Header* header, int size);

    [DllImport(Library)]
    private static extern int waveOutReset(nint device);

    [DllImport(Library)]
    private static extern int waveOutClose(nint device);
}

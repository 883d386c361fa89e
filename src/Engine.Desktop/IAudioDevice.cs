namespace Engine.Desktop;

/// <summary>An open audio device for interleaved stereo samples at <see cref="Mixer.Rate"/>.</summary>
internal interface IAudioDevice : IDisposable
{
    /// <summary>
    /// How much sound the device stores, in microseconds. Shorter times crackle when the machine is busy.
    /// </summary>
    const uint Latency = 60_000;

    /// <summary>Waits until the device has room for the samples. Returns false if the device is lost.</summary>
    bool Write(ReadOnlySpan<float> samples);
}

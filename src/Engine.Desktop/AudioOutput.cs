namespace Engine.Desktop;

/// <summary>
/// Plays the output of the mixer on a thread of its own. Devices come and go (a headset is unplugged, the sound server
/// restarts), so the thread opens a new one whenever it has none. Until then the game is silent.
/// </summary>
internal sealed class AudioOutput : IDisposable
{
    /// <summary>Samples of both channels that are mixed at a time: 10 ms.</summary>
    public const int BufferLength = Mixer.Rate / 100 * 2;

    private static readonly TimeSpan RetryInterval = TimeSpan.FromSeconds(1);

    /// <summary>A device that has vanished may never return from a call, and must not keep the game from closing.</summary>
    private static readonly TimeSpan CloseTimeout = TimeSpan.FromSeconds(1);

    private readonly Func<IAudioDevice?> _open;
    private readonly ManualResetEventSlim _closing = new();
    private readonly Thread _thread;

    public AudioOutput()
        : this(DesktopSystem.Current.OpenAudio) { }

    /// <param name="open">Opens the device; returns null while there is none.</param>
    public AudioOutput(Func<IAudioDevice?> open)
    {
        _open = open;
        _thread = new Thread(Run)
        {
            IsBackground = true,
            Name = "Audio",
            // Has an effect on Windows only.
            Priority = ThreadPriority.Highest,
        };
        _thread.Start();
    }

    public void Dispose()
    {
        _closing.Set();
        _thread.Join(CloseTimeout);
    }

    private void Run()
    {
        bool isReported = false;
        do
        {
            using IAudioDevice? device = _open();
            if (device != null)
                Play(device);
            else if (!isReported)
                Log.Info("There is no audio device: the game is silent");
            isReported = device == null;
        } while (!_closing.Wait(RetryInterval));
    }

    private void Play(IAudioDevice device)
    {
        float[] samples = new float[BufferLength];
        do
        {
            try
            {
                Mixer.Render(samples);
            }
            catch (Exception e)
            {
                Array.Clear(samples);
                Log.Exception(e);
            }
        } while (!_closing.IsSet && device.Write(samples));
    }
}

using Engine.Desktop;

namespace Client.Tests;

/// <summary>The thread that feeds the audio device, with devices that disappear.</summary>
[Collection("App")]
public sealed class AudioOutputTests
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    [Fact]
    public void A_lost_device_is_replaced()
    {
        Queue<Device?> devices = new([new Device(3), null, new Device(int.MaxValue)]);
        Device last = devices.Last()!;
        using (new AudioOutput(devices.Dequeue))
            Assert.True(last.IsHeard.Wait(Patience));
        Assert.True(SpinWait.SpinUntil(() => last.IsClosed, Patience));
    }

    [Fact]
    public async Task A_device_that_never_answers_does_not_keep_the_game_from_closing()
    {
        using ManualResetEventSlim blocked = new();
        Device device = new(int.MaxValue) { Blocked = blocked };
        AudioOutput output = new(() => device);
        Assert.True(device.IsHeard.Wait(Patience));
        await Task.Run(output.Dispose).WaitAsync(Patience);
        Assert.False(device.IsClosed);
        blocked.Set();
    }

    /// <summary>Disappears after some writes.</summary>
    private sealed class Device(int writes) : IAudioDevice
    {
        private int _left = writes;

        public readonly ManualResetEventSlim IsHeard = new();
        public ManualResetEventSlim? Blocked;
        public volatile bool IsClosed;

        public bool Write(ReadOnlySpan<float> samples)
        {
            IsHeard.Set();
            Blocked?.Wait();
            Thread.Sleep(1);
            return --_left > 0;
        }

        public void Dispose() => IsClosed = true;
    }
}

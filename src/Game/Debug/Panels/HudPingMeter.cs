using System.Net.NetworkInformation;

namespace Game;

/// <summary>Pings a configurable address every two seconds.</summary>
public sealed class HudPingMeter : Component
{
    private const int Timeout = 5000;

    private Task<PingReply>? _pingMeter;
    private string _lastIp = "";

    /// <summary>Round-trip time in milliseconds; -1 while waiting for the reply or if it was lost.</summary>
    public int PingTime { get; private set; } = -1;

    protected override void OnWake()
    {
        _lastIp = DebugConfig.Instance.pingAddress;
        if (!UIManager.EnableDebugUI || _lastIp.Length == 0)
        {
            Remove();
            return;
        }
        Object.KeepAcrossScenes();
        Run(Measure());
    }

    private IEnumerator<Wait> Measure()
    {
        yield return Wait.Seconds(1);
        while (true)
        {
            MeasureCurrentPing();
            yield return Wait.Seconds(2);
        }
    }

    public void MeasureCurrentPing()
    {
        if (_pingMeter == null)
            _pingMeter = Ask(_lastIp);
        else if (!_pingMeter.IsCompleted)
            PingTime = -1;
        else
        {
            // Reading the exception prevents a later report of an unobserved task exception.
            bool isAnswered = _pingMeter.Exception == null && _pingMeter.Result.Status == IPStatus.Success;
            PingTime = isAnswered ? (int)_pingMeter.Result.RoundtripTime : -1;
            _pingMeter = null;
        }
    }

    private static async Task<PingReply> Ask(string address)
    {
        using Ping ping = new();
        return await ping.SendPingAsync(address, Timeout).ConfigureAwait(false);
    }
}

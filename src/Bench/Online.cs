using System.Diagnostics;
using Engine;
using Game;
using Game.Tests.Session;
using KNet;

namespace Bench;

/// <summary>A ten-player battle between two processes, as it crosses the network. They meet by a file with the port.</summary>
static class Online
{
    const float FrameTime = 0.015f;
    const double Longest = 90;
    const double Battle = 20;

    /// <param name="WritePacket">Microseconds for everything that goes into one packet.</param>
    public sealed record Host(double WritePacket);

    /// <param name="Down">Bytes a second.</param>
    /// <param name="Up">Bytes a second.</param>
    /// <param name="ReadPacket">Microseconds.</param>
    public sealed record Client(double Down, double Up, double ReadPacket);

    public static Host RunHost(string meeting)
    {
        File.WriteAllText(meeting, $"{MatchHost.Open()}");
        RunUntil(() => !File.Exists(meeting), () => MatchHost.Frame(FrameTime));
        int packets = NetworkEnviroment.Info.OutTraffic.Packets;
        return new(MatchHost.Writing * 1e6 / Math.Max(packets, 1));
    }

    public static Client RunClient(string meeting, string data)
    {
        try
        {
            string port = "";
            RunUntil(() => (port = File.ReadAllText(meeting)) != "", () => Thread.Sleep(20));
            App.Start(new AppOptions { Seed = 2, Data = data });
            Account.Instance.PlayerId = "mira";
            ClientManager session = ClientManager.Instance;
            session.StartClient("secret", "127.0.0.1", int.Parse(port));
            RunUntil(() => session.State == ClientState.Playing, () => App.Frame(FrameTime));

            NetworkInfo traffic = NetworkEnviroment.Info;
            traffic.InTraffic.Clear();
            traffic.OutTraffic.Clear();
            double reading = 0;
            var clock = Stopwatch.StartNew();
            RunUntil(
                () => clock.Elapsed.TotalSeconds > Battle,
                () =>
                {
                    double start = ProcessorTime.Seconds;
                    NetworkEnviroment.Client.ReceiveData();
                    reading += ProcessorTime.Seconds - start;
                    session.SendInput(
                        new() { speed = 1, direction = (float)clock.Elapsed.TotalSeconds * 40 },
                        default
                    );
                    App.Frame(FrameTime);
                }
            );
            double seconds = clock.Elapsed.TotalSeconds;
            return new(
                traffic.InTraffic.Amount / seconds,
                traffic.OutTraffic.Amount / seconds,
                reading * 1e6 / Math.Max(traffic.InTraffic.Packets, 1)
            );
        }
        finally
        {
            File.Delete(meeting);
        }
    }

    /// <summary>Runs frames at the pace of life.</summary>
    static void RunUntil(Func<bool> isDone, Action frame)
    {
        var clock = Stopwatch.StartNew();
        for (double next = 0; !isDone(); next += FrameTime)
        {
            if (clock.Elapsed.TotalSeconds > Longest)
                throw new TimeoutException("The two processes don't come together");
            if (next > clock.Elapsed.TotalSeconds)
                Thread.Sleep(TimeSpan.FromSeconds(next - clock.Elapsed.TotalSeconds));
            frame();
        }
    }
}

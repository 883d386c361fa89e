using Engine;
using Game;
using Host;
using KNet;

namespace Bench;

/// <summary>A minute of a ten-player battle between two processes, as it crosses the network.</summary>
/// <param name="Down">Bytes a second of battle.</param>
/// <param name="Up">The same, at sixty frames a second.</param>
/// <param name="ReadPacket">Microseconds.</param>
/// <param name="WritePacket">Microseconds for everything that goes into one packet.</param>
sealed record Online(double Down, double Up, double ReadPacket, double WritePacket)
{
    const float FrameTime = 1 / 60f;

    // Seconds. At first everybody only walks, and the code is being compiled.
    const double Warming = 20;
    const double Battle = 60;

    public static Online Measure(string data)
    {
        using HostProcess host = new(new());
        App.Start(
            new AppOptions
            {
                Seed = 2,
                Data = data,
                IsNetworkStepped = true,
            }
        );
        ClientManager session = ClientManager.Instance;
        session.StartClient("", "127.0.0.1", host.Port);
        double reading = 0;

        HostProcess.Report first = PlayTo(Warming);
        NetworkInfo traffic = NetworkEnviroment.Info;
        traffic.InTraffic.Clear();
        traffic.OutTraffic.Clear();
        reading = 0;
        HostProcess.Report last = PlayTo(Warming + Battle);
        if (session.State != ClientState.Playing)
            throw new InvalidOperationException($"The client is not playing, but {session.State}");
        return new(
            traffic.InTraffic.Amount / Battle,
            traffic.OutTraffic.Amount / Battle,
            reading * 1e6 / traffic.InTraffic.Packets,
            (last.Writing - first.Writing) * 1e6 / (last.Packets - first.Packets)
        );

        HostProcess.Report PlayTo(double end)
        {
            while (true)
            {
                HostProcess.Report report = host.RunTo(Clock.Real);
                if (Clock.Real >= end)
                    return report;
                reading -= ProcessorTime.Seconds;
                NetworkEnviroment.Client.ReceiveData();
                reading += ProcessorTime.Seconds;
                if (session.State == ClientState.Playing)
                    session.SendInput(new() { speed = 1, direction = (float)Clock.Real * 40 % 360 }, default);
                App.Frame(FrameTime);
            }
        }
    }
}

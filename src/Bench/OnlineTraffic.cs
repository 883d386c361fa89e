using Engine;
using Game;
using Host;
using KNet;

namespace Bench;

/// <summary>Network traffic of a battle with ten players between a server and a client process.</summary>
/// <param name="Down">Bytes per second from the server to the client.</param>
/// <param name="Up">Bytes per second from the client to the server, at 60 frames per second.</param>
/// <param name="ReadPacket">Microseconds to read a packet.</param>
/// <param name="WritePacket">Microseconds to write a packet.</param>
internal sealed record OnlineTraffic(double Down, double Up, double ReadPacket, double WritePacket)
{
    private const float FrameTime = 1 / 60f;

    // In seconds. The first ones don't count, because the players only walk and the code is being compiled.
    private const double Warming = 20;
    private const double Battle = 60;

    public static OnlineTraffic Measure(string data)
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
            throw new InvalidOperationException($"The client's state is {session.State} instead of Playing");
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

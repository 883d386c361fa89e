using System.Net;
using System.Net.Sockets;

namespace Game.Tests.Online;

/// <summary>A UDP proxy between a client and a host that drops and delays datagrams in both directions.</summary>
/// <param name="loss">Fraction of the datagrams that is dropped.</param>
/// <param name="delay">Latency in milliseconds, one way.</param>
/// <param name="jitter">Largest random latency on top, in milliseconds.</param>
internal sealed class BadNetwork(int hostPort, double loss, int delay, int jitter) : IDisposable
{
    private readonly UdpClient _front = new(new IPEndPoint(IPAddress.Loopback, 0));
    private readonly UdpClient _back = new(new IPEndPoint(IPAddress.Loopback, 0));
    private readonly IPEndPoint _host = new(IPAddress.Loopback, hostPort);
    private readonly Random _random = new(4);
    private readonly PriorityQueue<(byte[] data, bool isToHost), double> _parcels = new();
    private IPEndPoint? _client;

    /// <summary>Drops all datagrams.</summary>
    public bool IsCut { get; set; }

    /// <summary>Raised for each packet from the host, without the transport's header.</summary>
    public event Action<byte[]>? OnHostPacket;

    public int Port => ((IPEndPoint)_front.Client.LocalEndPoint!).Port;

    /// <summary>Receives new datagrams and forwards those that are due.</summary>
    /// <param name="now">Seconds.</param>
    public void Carry(double now)
    {
        while (_front.Available > 0)
            Take(_front.Receive(ref _client!), true);
        for (IPEndPoint? from = null; _back.Available > 0; )
            Take(_back.Receive(ref from), false);
        while (_parcels.TryPeek(out (byte[] data, bool isToHost) parcel, out double due) && due <= now)
        {
            _parcels.Dequeue();
            if (parcel.isToHost)
                _back.Send(parcel.data, _host);
            else
            {
                _front.Send(parcel.data, _client);
                bool isReliable = (parcel.data[0] & 0x1F) != 0;
                OnHostPacket?.Invoke([.. parcel.data.Skip(isReliable ? 4 : 1)]);
            }
        }

        void Take(byte[] data, bool isToHost)
        {
            if (!IsCut && _random.NextDouble() >= loss)
                _parcels.Enqueue((data, isToHost), now + (delay + _random.NextDouble() * jitter) / 1000);
        }
    }

    public void Dispose()
    {
        _front.Dispose();
        _back.Dispose();
    }
}

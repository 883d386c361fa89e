using System.Diagnostics;
using System.Net;
using System.Net.Sockets;

namespace Game.Tests.KNet;

/// <summary>A stretch of bad road between a client and a host: loses and delays datagrams, both ways.</summary>
internal sealed class BadNetwork : IDisposable
{
    private readonly record struct Parcel(double Due, byte[] Data, bool IsToHost);

    private readonly UdpClient _front = new(new IPEndPoint(IPAddress.Loopback, 0));
    private readonly UdpClient _back = new(new IPEndPoint(IPAddress.Loopback, 0));
    private readonly IPEndPoint _host;
    private readonly Random _random = new(4);
    private readonly List<Parcel> _parcels = [];
    private readonly Thread _thread;
    private readonly double _loss;
    private readonly int _delay,
        _jitter;
    private IPEndPoint? _client;
    private volatile bool _isClosed;

    /// <summary>Nothing gets through.</summary>
    public volatile bool IsCut;

    /// <param name="loss">Share of the datagrams.</param>
    /// <param name="delay">Milliseconds there and back.</param>
    /// <param name="jitter">Milliseconds on top, at random.</param>
    public BadNetwork(int hostPort, double loss, int delay, int jitter)
    {
        (_loss, _delay, _jitter) = (loss, delay, jitter);
        _host = new(IPAddress.Loopback, hostPort);
        _thread = new(Carry) { IsBackground = true };
        _thread.Start();
    }

    public int Port => ((IPEndPoint)_front.Client.LocalEndPoint!).Port;

    private void Carry()
    {
        for (var clock = Stopwatch.StartNew(); !_isClosed; Thread.Sleep(1))
        {
            double now = clock.Elapsed.TotalMilliseconds;
            while (_front.Available > 0)
                Take(_front.Receive(ref _client!), true);
            IPEndPoint? from = null;
            while (_back.Available > 0)
                Take(_back.Receive(ref from), false);
            for (int i = 0; i < _parcels.Count; i++)
            {
                Parcel parcel = _parcels[i];
                if (parcel.Due > now)
                    continue;
                _parcels.RemoveAt(i--);
                if (parcel.IsToHost)
                    _back.Send(parcel.Data, _host);
                else
                    _front.Send(parcel.Data, _client);
            }

            void Take(byte[] data, bool isToHost)
            {
                if (!IsCut && _random.NextDouble() >= _loss)
                    _parcels.Add(new(now + _delay / 2.0 + _random.Next(_jitter + 1), data, isToHost));
            }
        }
    }

    public void Dispose()
    {
        _isClosed = true;
        _thread.Join();
        _front.Dispose();
        _back.Dispose();
    }
}

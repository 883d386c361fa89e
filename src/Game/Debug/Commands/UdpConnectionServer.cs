/*
 * Turns UDP datagrams into calls of one command handler. RunServer binds the socket and starts a
 * background thread, and ReceiveLoop passes the text of each datagram to the CmdCollector of its
 * sender, so a command split over several packets is joined per sender. The handler runs on that
 * thread and can answer through Reply. Dispose closes the socket, which also ends the thread.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace AwsTools;

/// <summary>
/// Receives developer commands in brackets over UDP. Nothing starts it by default, and it listens on the loopback
/// address unless another one is given.
/// </summary>
public sealed class UdpConnectionServer : IDisposable
{
    private const int DefaultPort = 32123;
    private const int MaxSenders = 64;

    private readonly UdpClient _client;
    private readonly UdpConnection.HandleMessage msgHandler;
    /// <summary>
    /// Used only by the receiving thread, so it needs no lock. Keys compare by address and port: a
    /// sender that changes its port starts with an empty collector.
    /// </summary>
    private readonly Dictionary<IPEndPoint, CmdCollector> connectedOnes = [];

    private UdpConnectionServer(IPEndPoint listenOn, UdpConnection.HandleMessage handler)
    {
        // Binds at once, so a port already in use throws to the caller of RunServer and no thread
        // is started.
        _client = new(listenOn);
        msgHandler = handler;
        new Thread(ReceiveLoop) { IsBackground = true, Name = "Commands" }.Start();
    }

    public int Port => ((IPEndPoint)_client.Client.LocalEndPoint!).Port;

    public static UdpConnectionServer RunServer(
        UdpConnection.HandleMessage handler,
        int port = DefaultPort
    ) => new(new(IPAddress.Loopback, port), handler);

    /// <param name="ip">An IPv4 address.</param>
    public static UdpConnectionServer RunServer(string ip, int port, UdpConnection.HandleMessage handler) =>
        new(new(new IPAddress([.. ip.Split('.').Select(byte.Parse)]), port), handler);

    public void Reply(string message, IPEndPoint to) => _client.Send(Encoding.ASCII.GetBytes(message), to);

    private void ReceiveLoop()
    {
        while (true)
        {
            try
            {
                IPEndPoint sender = new(IPAddress.Any, 0);
                string text = Encoding.ASCII.GetString(_client.Receive(ref sender));
                if (!connectedOnes.TryGetValue(sender, out CmdCollector? collector))
                {
                    // Bounds the table: the 65th sender empties it, and unfinished commands of the
                    // others are lost.
                    if (connectedOnes.Count >= MaxSenders)
                        connectedOnes.Clear();
                    connectedOnes[sender] = collector = new();
                }
                collector.AddString(text, sender, msgHandler);
            }
            catch (ObjectDisposedException)
            {
                // Closing the socket breaks off a waiting Receive, with this exception or with
                // Interrupted. Both are the normal end of the thread.
                return;
            }
            catch (SocketException e) when (e.SocketErrorCode is not SocketError.Interrupted)
            {
                // Reported if a sender has closed its socket. Other senders are not affected.
                Engine.Log.Warning($"Debug commands: {e.Message}");
            }
            catch (SocketException)
            {
                return;
            }
            catch (Exception e)
            {
                // Also catches what the handler throws, so one failing command doesn't end the
                // loop.
                Engine.Log.Exception(e);
            }
        }
    }

    public void Dispose() => _client.Dispose();
}

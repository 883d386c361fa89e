using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;
using System.Text.RegularExpressions;

namespace Game;

/// <summary>Asks a proxy by which of its ports a game server can be reached.</summary>
public sealed partial class GameServerProxy : SingletonCrossSceneAutoCreate<GameServerProxy>
{
    private const int Timeout = 5000;

    [GeneratedRegex(@"\d+\.\d+\.\d+\.\d+")]
    private static partial Regex DottedAddress { get; }

    /// <summary>Either success or failure is called, later and on the main thread.</summary>
    public void RetrieveProxyPort(
        string gameServerIp,
        int gameServerPort,
        string proxyHost,
        int proxyGatewayPort,
        Action<string, int> success,
        Action failure
    ) =>
        Task.Run(async () =>
        {
            try
            {
                using CancellationTokenSource stop = new(Timeout);
                string address = DottedAddress.IsMatch(proxyHost)
                    ? proxyHost
                    : (await Dns.GetHostAddressesAsync(proxyHost, stop.Token))[0].ToString();
                using TcpClient client = new();
                await client.ConnectAsync(address, proxyGatewayPort, stop.Token);
                NetworkStream stream = client.GetStream();
                await stream.WriteAsync(ConvertToBytes(gameServerIp, gameServerPort), stop.Token);
                byte[] reply = new byte[2];
                await stream.ReadExactlyAsync(reply, stop.Token);
                int port = BinaryPrimitives.ReadUInt16LittleEndian(reply);
                App.Post(() => success(address, port));
            }
            catch (Exception e)
                when (e
                        is IOException
                            or SocketException
                            or OperationCanceledException
                            or ArgumentException
                            or FormatException
                            or IndexOutOfRangeException
                )
            {
                Logger.LogError($"No answer from the proxy: {e.Message}");
                App.Post(failure);
            }
        });

    /// <summary>Four octets as written, then the port with its low byte first.</summary>
    internal static byte[] ConvertToBytes(string gameServerIp, int port)
    {
        IPAddress address = IPAddress.Parse(gameServerIp);
        if (address.AddressFamily != AddressFamily.InterNetwork)
            throw new FormatException($"{gameServerIp} has no four octets");
        return [.. address.GetAddressBytes(), (byte)port, (byte)(port >> 8)];
    }
}

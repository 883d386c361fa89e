using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;
using System.Text.RegularExpressions;

namespace Game;

/// <summary>Asks a proxy for the port through which a game server can be reached.</summary>
public sealed partial class GameServerProxy : SingletonCrossSceneAutoCreate<GameServerProxy>
{
    // In milliseconds.
    private const int Timeout = 5000;
    private const int AnswerTimeout = 3000;

    [GeneratedRegex(@"\d+\.\d+\.\d+\.\d+")]
    private static partial Regex DottedAddress { get; }

    /// <summary>Calls either success or failure, later and on the main thread.</summary>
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
                using CancellationTokenSource wait = CancellationTokenSource.CreateLinkedTokenSource(
                    stop.Token
                );
                wait.CancelAfter(AnswerTimeout);
                await stream.ReadExactlyAsync(reply, wait.Token);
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
                Logger.LogError($"No response from the proxy: {e.Message}");
                App.Post(failure);
            }
        });

    /// <summary>The four octets of the IP address, then the port in little endian.</summary>
    internal static byte[] ConvertToBytes(string gameServerIp, int port)
    {
        IPAddress address = IPAddress.Parse(gameServerIp);
        if (address.AddressFamily != AddressFamily.InterNetwork)
            throw new FormatException($"{gameServerIp} is not an IPv4 address");
        return [.. address.GetAddressBytes(), (byte)port, (byte)(port >> 8)];
    }
}

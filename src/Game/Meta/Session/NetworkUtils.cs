using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;

namespace Utils;

public static class NetworkUtils
{
    /// <summary>Lowest free port in the range, excluding the upper bound; 0 if there is none.</summary>
    public static int GetFreePortInRange(int minPort, int maxPort)
    {
        IPGlobalProperties here = IPGlobalProperties.GetIPGlobalProperties();
        HashSet<int> taken =
        [
            .. here.GetActiveTcpListeners().Select(point => point.Port),
            .. here.GetActiveUdpListeners().Select(point => point.Port),
            .. here.GetActiveTcpConnections()
                .Where(connection => connection.State != TcpState.Closed)
                .Select(connection => connection.LocalEndPoint.Port),
        ];
        for (int port = minPort; port < maxPort; port++)
            if (!taken.Contains(port))
                return port;
        return 0;
    }

    public static int GetFreePort()
    {
        using TcpListener listener = new(IPAddress.Loopback, 0);
        listener.Start();
        return ((IPEndPoint)listener.LocalEndpoint).Port;
    }
}

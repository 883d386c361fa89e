using System.Net;

namespace AwsTools;

public static class UdpConnection
{
    /// <returns>True to keep the remaining text for later.</returns>
    public delegate bool HandleMessage(string command, IPEndPoint sender);
}

using System.Net;

namespace AwsTools;

public static class UdpConnection
{
    /// <returns>True to leave the rest of the text for later.</returns>
    public delegate bool HandleMessage(string command, IPEndPoint sender);
}

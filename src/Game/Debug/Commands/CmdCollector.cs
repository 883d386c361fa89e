using System.Net;

namespace AwsTools;

/// <summary>Assembles bracketed commands from the packets of one sender.</summary>
public sealed class CmdCollector
{
    /// <summary>Limits the buffer; real commands are much shorter.</summary>
    private const int MaxLength = 4096;

    private string messageBuf = "";

    /// <returns>
    /// True if the handler stopped early. The remaining text is handled with the sender's next packet.
    /// </returns>
    public bool AddString(string text, IPEndPoint sender, UdpConnection.HandleMessage handler)
    {
        messageBuf += text;
        while (messageBuf.IndexOf(']') is >= 0 and var end)
        {
            int start = messageBuf.IndexOf('[');
            string? command = start >= 0 && start < end ? messageBuf[(start + 1)..end] : null;
            messageBuf = messageBuf[(end + 1)..];
            if (command != null && handler(command, sender))
                return true;
        }
        if (messageBuf.Length > MaxLength)
            messageBuf = "";
        return false;
    }
}

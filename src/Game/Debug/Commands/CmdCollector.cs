using System.Net;

namespace AwsTools;

/// <summary>Puts commands in brackets together from the pieces that one sender sends.</summary>
public sealed class CmdCollector
{
    /// <summary>Nobody types longer commands.</summary>
    private const int MaxLength = 4096;

    private string messageBuf = "";

    /// <returns>The handler wants no more for now; the rest waits for the sender's next message.</returns>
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

namespace Game.Meta;

/// <summary>Address and credentials for a game server.</summary>
public sealed class MatchSession : IWired
{
    /// <summary>Secret that authenticates the player to the game server.</summary>
    public string playerSessionId = "";
    public string host = "";
    public int port;
    public string proxyHost = "";
    public int proxyPort;

    public void List(Wire w)
    {
        w.Str(ref playerSessionId);
        w.Str(ref host);
        w.U16(ref port);
        w.Str(ref proxyHost);
        w.U16(ref proxyPort);
    }
}

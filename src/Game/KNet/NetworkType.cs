namespace KNet;

public enum NetworkType
{
    /// <summary>Client and server in one process, without a transport.</summary>
    Offline,
    Client,
    Server,
}

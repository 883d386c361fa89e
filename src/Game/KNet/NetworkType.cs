namespace KNet;

public enum NetworkType
{
    /// <summary>This process is client and server at the same time, without a network connection.</summary>
    Offline,
    Client,
    Server,
}

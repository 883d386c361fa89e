namespace KNet;

public enum NetworkType
{
    /// <summary>This device is client and server at once and has no transport.</summary>
    Offline,
    Client,
    Server,
}

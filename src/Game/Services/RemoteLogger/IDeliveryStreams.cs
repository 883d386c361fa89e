namespace Utils.RemoteLogger;

/// <summary>
/// A cloud service that receives records in named streams. The implementation provides the keys; the game contains
/// none.
/// </summary>
public interface IDeliveryStreams
{
    /// <returns>HTTP status code of the response.</returns>
    Task<int> Put(string streamName, IReadOnlyList<byte[]> records);
}

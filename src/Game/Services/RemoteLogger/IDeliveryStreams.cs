namespace Utils.RemoteLogger;

/// <summary>
/// A cloud service that takes records into named streams. Whoever brings one keeps its keys; the game ships none.
/// </summary>
public interface IDeliveryStreams
{
    /// <returns>The status code of the answer.</returns>
    Task<int> Put(string streamName, IReadOnlyList<byte[]> records);
}

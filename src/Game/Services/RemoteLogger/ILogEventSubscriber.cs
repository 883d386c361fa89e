namespace Utils.RemoteLogger;

/// <summary>Receives the results of uploads, on any thread.</summary>
public interface ILogEventSubscriber
{
    void EventSendStatus(string message, string streamName, EventStatus status);

    /// <param name="file">The stored file with the events of the batch.</param>
    void EventSendBatchStatus(string file, EventStatus status);
}

namespace Utils.RemoteLogger;

/// <summary>Hears what became of uploads, on any thread.</summary>
public interface ILogEventSubscriber
{
    void EventSendStatus(string message, string streamName, EventStatus status);

    /// <param name="file">The stored file that the batch came from.</param>
    void EventSendBatchStatus(string file, EventStatus status);
}

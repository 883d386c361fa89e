/*
 * Sends records to a cloud stream and turns each outcome into an EventStatus for the subscriber.
 * PushData sends one message and PushEventJsonDataBatch the texts of one stored file; both return
 * without waiting for the response and share Put, which encodes the texts and passes the status
 * code or the exception to ParseAsyncResponse. The status decides what happens to the events,
 * since LogAggregator keeps them only for STATUS_TRY_LATER.
 */
using System.Net.Sockets;
using System.Text;
using System.Text.Json;

namespace Utils.RemoteLogger;

/// <summary>Uploads records in small groups and reports the result.</summary>
public sealed class KinesisHelper(IDeliveryStreams cloud, ILogEventSubscriber logNotifier)
{
    private const int MaxPutters = 10;

    /// <summary>Number of single records being uploaded.</summary>
    private int _current_putters;

    public void PushData(LogMessage message)
    {
        string text = message.ToString();
        // The counter is raised before it is compared, so concurrent calls cannot pass the limit
        // together: with ten uploads running, the next call sees 11, undoes its step and reports
        // STATUS_TRY_LATER at once on the caller's thread.
        if (Interlocked.Increment(ref _current_putters) > MaxPutters)
        {
            Interlocked.Decrement(ref _current_putters);
            logNotifier.EventSendStatus(text, message.StreamName, EventStatus.STATUS_TRY_LATER);
            return;
        }
        _ = Push();

        async Task Push()
        {
            EventStatus status = await Put(message.StreamName, [text]).ConfigureAwait(false);
            // Put returns a status for failed uploads too, so the slot is given back either way,
            // before the subscriber is told.
            Interlocked.Decrement(ref _current_putters);
            logNotifier.EventSendStatus(text, message.StreamName, status);
        }
    }

    public void PushEventJsonDataBatch(string file, string streamName, List<string> texts)
    {
        _ = Push();

        async Task Push() =>
            logNotifier.EventSendBatchStatus(file, await Put(streamName, texts).ConfigureAwait(false));
    }

    private async Task<EventStatus> Put(string streamName, List<string> texts)
    {
        try
        {
            int code = await cloud
                .Put(streamName, texts.ConvertAll(Encoding.UTF8.GetBytes))
                .ConfigureAwait(false);
            return ParseAsyncResponse(code, null);
        }
        catch (Exception e)
        {
            Logger.LogWarning($"Events for {streamName}: {e.Message}");
            return ParseAsyncResponse(null, e);
        }
    }

    /// <summary>
    /// The arms are tried in order, so 200 and the codes from 500 up must stand before the arm for
    /// any other code: 503 gives STATUS_TRY_LATER, 400 gives STATUS_BAD_DATA. Without a code, the
    /// listed connection failures can be retried, and an unlisted exception counts as bad data.
    /// </summary>
    internal static EventStatus ParseAsyncResponse(int? statusCode, Exception? failure) =>
        (statusCode, failure) switch
        {
            (200, _) => EventStatus.STATUS_OK,
            (>= 500, _) => EventStatus.STATUS_TRY_LATER,
            (not null, _) => EventStatus.STATUS_BAD_DATA,
            (
                _,
                HttpRequestException
                {
                    HttpRequestError: HttpRequestError.NameResolutionError
                        or HttpRequestError.ConnectionError
                        or HttpRequestError.SecureConnectionError
                        or HttpRequestError.ProxyTunnelError
                        or HttpRequestError.ResponseEnded
                }
            ) => EventStatus.STATUS_TRY_LATER,
            // The server has reset the connection.
            (
                _,
                HttpRequestException
                {
                    HttpRequestError: HttpRequestError.Unknown,
                    InnerException: IOException
                }
            ) => EventStatus.STATUS_TRY_LATER,
            // The connection was reset at once, the request has timed out or the response is invalid.
            (
                _,
                SocketException
                    or OperationCanceledException
                    or TimeoutException
                    or JsonException
                    or IOException
            ) => EventStatus.STATUS_TRY_LATER,
            _ => EventStatus.STATUS_BAD_DATA,
        };
}

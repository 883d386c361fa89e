namespace Game.Meta;

// Pending requests and incoming messages.
public partial class ServerConnection
{
    private protected sealed class RequestData(
        AbstractRequest request,
        Action<bool>? sendCallback,
        Action? responseCallback,
        Action? failureCallback
    )
    {
        public readonly AbstractRequest request = request;
        public readonly Action<bool>? sendCallback = sendCallback;
        public readonly Action? responseCallback = responseCallback;
        public readonly Action? failureCallback = failureCallback;

        /// <summary>Game time; 0 until the first frame after sending.</summary>
        public double timeout;
    }

    private int _requestId;

    /// <summary>Sent requests that wait for a response, by id.</summary>
    private readonly Dictionary<int, RequestData> _requests = [];

    /// <summary>Requests that wait for the login.</summary>
    private readonly List<RequestData> _pendingRequests = [];
    private List<int> _responses = [];
    private List<AbstractEvent> _events = [];
    private bool _pendingIsUseless;

    public bool IsBusy =>
        _pendingRequests.Count > 0 || _requests.Values.Any(sent => sent.request.Type != RequestType.Ping);

    private bool HasImportantRequests => _requests.Values.Any(sent => !IsRequestAsync(sent.request.Type));

    /// <summary>Requests that block nothing if the response never arrives.</summary>
    private static bool IsRequestAsync(RequestType type) =>
        type
            is RequestType.Auth
                or RequestType.Ping
                or RequestType.SocialAuth
                or RequestType.UpdateQuests
                or RequestType.UpdateRegionPriorities;

    /// <summary>Sends a request, or fails immediately if there is no connection object.</summary>
    public static void Ask<T>(AbstractRequest<T> request, Action<T>? answered, Action? failed)
        where T : AbstractResponse, new()
    {
        if (Instance.OrNull() is { } server)
            server.Send(request, answered, failed);
        else
            failed?.Invoke();
    }

    /// <summary>Sends a request to the server. It may fail before this method returns.</summary>
    /// <param name="onSent">Whether the socket has accepted the message. Called from a background thread.</param>
    public void Send<T>(
        AbstractRequest<T> request,
        Action<T>? onResponse = null,
        Action? onFailure = null,
        Action<bool>? onSent = null
    )
        where T : AbstractResponse, new()
    {
        T response = (T)request.GetResponse();
        RequestData data = new(
            request,
            onSent,
            onResponse == null ? null : () => onResponse(response),
            onFailure
        );
        Dispatch(data);
    }

    private protected virtual void Dispatch(RequestData data)
    {
        RequestType type = data.request.Type;
        if (CanSend(type))
            Send(data);
        else if (CanPend(type))
            _pendingRequests.Add(data);
        else
        {
            Logger.LogError(
                $"Failed to send meta request: {type}, connection: {_state}, _pendingIsUseless: {_pendingIsUseless}, can pend = False"
            );
            data.sendCallback?.Invoke(false);
            data.failureCallback?.Invoke();
        }
    }

    private bool CanSend(RequestType type) =>
        _webSocket is { IsOpen: true }
        && type switch
        {
            RequestType.Ping => _state is ConnectionState.Authing or ConnectionState.Authed,
            RequestType.Auth => _state == ConnectionState.Connected,
            _ => _state == ConnectionState.Authed,
        };

    private bool CanPend(RequestType type) =>
        type is not (RequestType.Auth or RequestType.Ping)
        && !_pendingIsUseless
        && _state != ConnectionState.Authed;

    private void Send(RequestData data)
    {
        data.request.id = _requestId++;
        if (data.request.Type != RequestType.Ping)
            Logger.LogFormat(
                "Sending request with type = {0} and id = {1}",
                data.request.Type,
                data.request.id
            );
        Remember(LastMetaRequests, data.request.GetType().FullName!);
        _requests[data.request.id] = data;
        _webSocket!.Send(data.request.Serialize(), data.sendCallback);
    }

    /// <summary>Callbacks may reconnect, so the lists are cleared first.</summary>
    private void FailSentRequests()
    {
        RequestData[] sent = [.. _requests.Values];
        _requests.Clear();
        _responses.Clear();
        _events.Clear();
        _requestId = 0;
        foreach (RequestData data in sent)
            Guard(data.failureCallback);
    }

    /// <summary>Logs an exception thrown by a callback, so that the others are still called.</summary>
    private protected static void Guard(Action? callback)
    {
        try
        {
            callback?.Invoke();
        }
        catch (Exception e)
        {
            Logger.LogException(e);
        }
    }

    private void HandleMessage(byte[] message)
    {
        Wire w = new(message);
        try
        {
            int type = 0;
            w.U8(ref type);
            if (type > (int)RequestType.MaxValue)
            {
                Logger.LogFormat("Received event with type = {0}", (EventType)type);
                if (Events.Make((EventType)type) is not { } told)
                    return;
                Remember(LastMetaRequestResults, (EventType)type);
                told.List(w);
                _events.Add(told);
                return;
            }
            int id = 0;
            w.U32(ref id);
            if (!_requests.TryGetValue(id, out RequestData? data))
            {
                Logger.LogWarning("Received response, but can't handle because requestId doesn't exists");
                return;
            }
            data.request.GetResponse().List(w);
            _responses.Add(id);
            if (data.request.Type != RequestType.Ping)
                Logger.LogFormat(
                    "Received response with type = {0} and requestId = {1}",
                    (RequestType)type,
                    id
                );
        }
        // The request will time out, as if there had been no response.
        catch (Exception e) when (e is IOException or InvalidDataException)
        {
            Logger.LogException(e);
        }
    }

    /// <returns>True if a request has timed out, so that the connection must be restarted.</returns>
    private bool HandOutTimeouts()
    {
        foreach (RequestData data in _requests.Values)
            if (IsTimedOut(data))
                return true;
        foreach (RequestData data in _pendingRequests)
        {
            if (!IsTimedOut(data))
                continue;
            Logger.LogError(
                $"Request timeout:{data.request.Type}; num pending requests: {_pendingRequests.Count}, setting meta connection useless"
            );
            _pendingIsUseless = true;
            RequestData[] waiting = [.. _pendingRequests];
            _pendingRequests.Clear();
            foreach (RequestData failed in waiting)
                Guard(failed.failureCallback);
            return true;
        }
        return false;
    }

    private bool IsTimedOut(RequestData data)
    {
        if (data.timeout == 0)
            data.timeout = Clock.Now + REQUEST_TIMEOUT;
        if (Clock.Now <= data.timeout)
            return false;
        _disconnectCode = 0;
        _disconnectMessage = $"Request timeout. Type = {data.request.GetResponse().GetType().FullName}";
        return true;
    }

    private void HandOutResponses()
    {
        List<int> answered = _responses;
        _responses = [];
        foreach (int id in answered)
            if (_requests.Remove(id, out RequestData? data))
                Guard(data.responseCallback);
    }

    private void HandOutEvents()
    {
        List<AbstractEvent> told = _events;
        _events = [];
        foreach (AbstractEvent item in told)
            Guard(() => RaiseEvent(item));
    }
}

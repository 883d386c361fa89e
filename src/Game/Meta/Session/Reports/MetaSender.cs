namespace Game;

/// <summary>Sends results and logs of a game server to the queue, with retries.</summary>
public static class MetaSender
{
    private const int MAX_ATTEMPTS = 10;

    // In seconds.
    private const float MIN_TIMEOUT = 0.1f;
    private const float MAX_TIMEOUT = 2;

    /// <summary>Coroutine that is run by the caller. Calls one of the callbacks at the end.</summary>
    public static IEnumerator<Wait> Send(MatchResultsData results, Action? success, Action? failure)
    {
        Logger.LogFormat("Sending match results data to meta for match {0}", results.MatchId);
        string json;
        try
        {
            json = results.ToJson();
        }
        catch (System.Text.Json.JsonException e)
        {
            Logger.LogException(e);
            failure?.Invoke();
            yield break;
        }
        string body = ClientManager.CompressAndBase64(json);
        Logger.LogFormat(
            "MatchResults json length: {0}, zipped base64 length: {1}",
            json.Length,
            body.Length
        );
        yield return Wait.For(
            Send(MessageQueue.Open(AwsConfig.Current), "match_results", body, success, failure)
        );
    }

    public static IEnumerator<Wait> SendLog(string text, Action? success, Action? failure) =>
        Send(MessageQueue.Open(AwsConfig.Current), "gserver_logs", text, success, failure);

    /// <summary>Always uses the AWS1 credentials, whatever the current environment is.</summary>
    public static IEnumerator<Wait> SendClientLog_AWS1(string text, Action? success, Action? failure) =>
        Send(MessageQueue.Open(AwsConfig.GetSet(EGameServer.AWS1)!), "gserver_logs", text, success, failure);

    internal static IEnumerator<Wait> Send(
        IMessageQueue client,
        string queue,
        string body,
        Action? success,
        Action? failure
    )
    {
        for (int attempt = 1; attempt <= MAX_ATTEMPTS; attempt++)
        {
            TaskCompletionSource<string?> outcome = new();
            client.Send(queue, body, outcome.SetResult);
            while (!outcome.Task.IsCompleted)
                yield return Wait.Frame;
            if (outcome.Task.Result is not { } error)
            {
                success?.Invoke();
                yield break;
            }
            Logger.LogError(error);
            yield return Wait.Seconds(MathF.Min(MathF.Pow(2, attempt) * MIN_TIMEOUT, MAX_TIMEOUT));
        }
        failure?.Invoke();
    }
}

namespace Game;

/// <summary>Brings results and logs of a game server to the queue, again and again if need be.</summary>
public static class MetaSender
{
    private const int MAX_ATTEMPTS = 10;

    // Seconds.
    private const float MIN_TIMEOUT = 0.1f;
    private const float MAX_TIMEOUT = 2;

    /// <summary>Stepped by the caller. One of the callbacks comes at its end.</summary>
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
        yield return Wait.For(Send("match_results", body, success, failure));
    }

    public static IEnumerator<Wait> SendLog(string text, Action? success, Action? failure) =>
        Send("gserver_logs", text, success, failure);

    private static IEnumerator<Wait> Send(string queue, string body, Action? success, Action? failure)
    {
        for (int attempt = 1; attempt <= MAX_ATTEMPTS; attempt++)
        {
            int state = 0;
            MessageQueue.Client.Send(queue, body, error =>
            {
                if (error != null)
                    Logger.LogError(error);
                Volatile.Write(ref state, error == null ? 1 : -1);
            });
            while (Volatile.Read(ref state) == 0)
                yield return Wait.Frame;
            if (state > 0)
            {
                success?.Invoke();
                yield break;
            }
            yield return Wait.Seconds(MathF.Min(MathF.Pow(2, attempt) * MIN_TIMEOUT, MAX_TIMEOUT));
        }
        failure?.Invoke();
    }
}

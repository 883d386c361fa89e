namespace Game.Meta;

/// <summary>Answers requests within this process, for samples and tests that have no server.</summary>
internal sealed class SampleConnection : ServerConnection
{
    private Func<AbstractRequest, bool> _answer = null!;

    /// <param name="answer">Fills in the response of a request, or returns false to let the request fail.</param>
    public static void Start(Func<AbstractRequest, bool> answer) =>
        new SceneObject("Server").Add<SampleConnection>()._answer = answer;

    /// <summary>Handles an event as if the server had sent it.</summary>
    public static void Receive(AbstractEvent sent) => ((SampleConnection)Instance).RaiseEvent(sent);

    protected override void OnWake()
    {
        base.OnWake();
        State = ConnectionState.Authed;
    }

    private protected override void Dispatch(RequestData data) => Run(Respond(data));

    private IEnumerator<Wait> Respond(RequestData data)
    {
        data.sendCallback?.Invoke(true);
        yield return Wait.Frame;
        Guard(_answer(data.request) ? data.responseCallback : data.failureCallback);
    }
}

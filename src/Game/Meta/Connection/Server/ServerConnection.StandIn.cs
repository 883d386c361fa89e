namespace Game.Meta;

// For samples of screens: somebody in this very program answers in place of the server.
public sealed partial class ServerConnection
{
    private Func<AbstractRequest, bool>? _standIn;

    /// <param name="answer">Fills in the response of a request, or says that it has none.</param>
    internal void UseStandIn(Func<AbstractRequest, bool> answer)
    {
        _standIn = answer;
        State = ConnectionState.Authed;
    }

    /// <summary>The stand-in reports something without being asked.</summary>
    internal void Hear(AbstractEvent told) => OnEvent?.Invoke(told);

    private IEnumerator<Wait> AskStandIn(RequestData data)
    {
        data.sendCallback?.Invoke(true);
        yield return Wait.Frame;
        Guard(_standIn!(data.request) ? data.responseCallback : data.failureCallback);
    }
}

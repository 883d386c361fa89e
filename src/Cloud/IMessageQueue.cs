namespace Game;

/// <summary>Accepts text messages for the backend.</summary>
public interface IMessageQueue
{
    /// <param name="done">Receives null or an error message, possibly on another thread.</param>
    void Send(string queue, string body, Action<string?>? done);
}

namespace Game;

/// <summary>Takes messages for the studio. Without keys of a deployment they end in a file.</summary>
public interface IMessageQueue
{
    /// <param name="done">None or the reason why it failed. May come from another thread.</param>
    void Send(string queue, string body, Action<string?>? done);
}

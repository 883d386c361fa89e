namespace Game;

/// <summary>An outside service that carries messages by channels and keeps them for a while.</summary>
public interface IChatService
{
    IChatClient Connect(string subscribeKey, string publishKey, string userId);
}

/// <summary>One user's way into the service. All it calls back, it calls on the main thread.</summary>
public interface IChatClient : IDisposable
{
    string UserId { get; }

    /// <summary>Also the own messages.</summary>
    event Action<ChatPost>? Heard;

    void Subscribe(string channel);

    void Unsubscribe(string channel);

    /// <param name="done">Gets what went wrong, or null.</param>
    void Publish(string channel, IReadOnlyDictionary<string, object?> payload, Action<string?> done);

    /// <summary>The last messages, the oldest first.</summary>
    /// <param name="done">Gets null if it went wrong.</param>
    void GetHistory(string channel, int count, Action<IReadOnlyList<ChatPost>?> done);
}

/// <param name="Publisher">The user who sent it, if the service tells.</param>
/// <param name="TimeToken">Units of 100 ns since 1970.</param>
public sealed record ChatPost(
    string Channel,
    IReadOnlyDictionary<string, object?>? Payload,
    long TimeToken,
    string? Publisher = null
);

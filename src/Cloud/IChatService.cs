namespace Game;

/// <summary>A publish/subscribe service with channels that keep their latest messages.</summary>
public interface IChatService
{
    IChatClient Connect(string subscribeKey, string publishKey, string userId);
}

/// <summary>One user's connection to the service. All callbacks and events come on the main thread.</summary>
public interface IChatClient : IDisposable
{
    string UserId { get; }

    /// <summary>A message arrived on a subscribed channel; the user's own messages arrive, too.</summary>
    event Action<ChatPost>? Heard;

    void Subscribe(string channel);

    void Unsubscribe(string channel);

    /// <param name="done">Receives an error message, or null once the service has stored the message.</param>
    void Publish(string channel, IReadOnlyDictionary<string, object?> payload, Action<string?> done);

    /// <summary>Reads the latest messages, oldest first.</summary>
    /// <param name="done">Receives null on failure.</param>
    void GetHistory(string channel, int count, Action<IReadOnlyList<ChatPost>?> done);
}

/// <param name="TimeToken">When the service stored the message, in units of 100 ns since 1970.</param>
/// <param name="Publisher">The id of the sender, if the service verifies it.</param>
public sealed record ChatPost(
    string Channel,
    IReadOnlyDictionary<string, object?>? Payload,
    long TimeToken,
    string? Publisher = null
);

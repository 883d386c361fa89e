using Engine;

namespace Game;

/// <summary>Chat over a NATS server with JetStream.</summary>
public sealed class NatsChat : IChatService
{
    private readonly Uri _address;

    private NatsChat(Uri address) => _address = address;

    /// <param name="address">For example nats://chat.example:4222.</param>
    /// <returns>Null without a valid address.</returns>
    public static IChatService? Open(string address)
    {
        if (address.Length == 0)
            return null;
        if (Uri.TryCreate(address, UriKind.Absolute, out Uri? uri) && uri.Scheme is "nats" or "tls")
            return new NatsChat(uri);
        Log.Error($"'{address}' is not the address of a NATS server");
        return null;
    }

    public IChatClient Connect(string subscribeKey, string publishKey, string userId) =>
        new NatsChatClient(_address, subscribeKey, publishKey, userId);
}

namespace Game;

/// <summary>
/// Credentials of the message queues for reports. They are read from environment variables; the game contains none.
/// </summary>
public static class AwsConfig
{
    /// <param name="QueueUrlFormat">URL with {0} for the queue's name and {1} for the protocol version.</param>
    /// <param name="Endpoint">Name of the cloud region.</param>
    public sealed record CredentialSet(
        string AccessId,
        string AccessKey,
        string QueueUrlFormat,
        string Endpoint
    )
    {
        public bool IsComplete => AccessId != "" && AccessKey != "" && QueueUrlFormat != "" && Endpoint != "";

        // Must not contain the secret key.
        public override string ToString() => QueueUrlFormat;
    }

    /// <summary>Credentials used by game servers.</summary>
    public static CredentialSet Current => Read(EGameServer.AWS1);

    /// <summary>Null for a server without a report queue.</summary>
    public static CredentialSet? GetSet(EGameServer server) =>
        server == EGameServer.DUNMERE ? null : Read(server);

    private static CredentialSet Read(EGameServer server)
    {
        return new(
            Setting("ACCESS_ID"),
            Setting("ACCESS_KEY"),
            Setting("QUEUE_URL_FORMAT"),
            Setting("ACCESS_ENDPOINT")
        );

        string Setting(string name) => Environment.GetEnvironmentVariable($"{name}_{server}") ?? "";
    }
}

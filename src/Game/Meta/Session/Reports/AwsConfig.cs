namespace Game;

/// <summary>The keys of the studio's message queues. The game ships none: a deployment sets them in the environment.</summary>
public static class AwsConfig
{
    /// <param name="QueueUrlFormat">{0} is the queue's name, {1} the protocol's version.</param>
    /// <param name="Endpoint">The region's name.</param>
    public sealed record CredentialSet(
        string AccessId,
        string AccessKey,
        string QueueUrlFormat,
        string Endpoint
    )
    {
        public bool IsComplete => AccessId != "" && AccessKey != "" && QueueUrlFormat != "" && Endpoint != "";

        // Never the key.
        public override string ToString() => QueueUrlFormat;
    }

    /// <summary>The one that game servers report with.</summary>
    public static CredentialSet Current => Read(EGameServer.AWS1);

    /// <summary>None for the server that takes no reports.</summary>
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

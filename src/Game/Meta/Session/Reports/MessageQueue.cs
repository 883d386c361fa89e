using System.Collections.Concurrent;

namespace Game;

/// <summary>The queues that match results and logs are sent to.</summary>
public static class MessageQueue
{
    private static readonly ConcurrentDictionary<AwsConfig.CredentialSet, IMessageQueue> Cloud = [];

    /// <summary>Without credentials, messages are written to files on this device.</summary>
    public static IMessageQueue Open(AwsConfig.CredentialSet set) =>
        set.IsComplete ? Cloud.GetOrAdd(set, Connect) : new FileQueue();

    private static CloudQueue Connect(AwsConfig.CredentialSet set) =>
        new(
            set.AccessId,
            set.AccessKey,
            set.QueueUrlFormat.Replace("{1}", VersionsConfig.gameVersion),
            set.Endpoint
        );
}

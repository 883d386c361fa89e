namespace Game;

/// <summary>The queues that reports go to.</summary>
public static class MessageQueue
{
    /// <summary>That of the meta protocol; part of each queue's name.</summary>
    public const string Version = "2020101900";

    /// <summary>Without keys, reports stay on this device.</summary>
    public static IMessageQueue Open(AwsConfig.CredentialSet set) =>
        set.IsComplete ? new CloudQueue(set) : new FileQueue();
}

namespace Game;

/// <summary>The queue that reports go to.</summary>
public static class MessageQueue
{
    /// <summary>That of the meta protocol; part of each queue's name.</summary>
    public const string Version = "2020101900";

    /// <summary>A deployment with keys of its own puts its client here.</summary>
    public static IMessageQueue Client { get; set; } = new FileQueue();

    public static string GetName(string queue) => $"{queue}_{Version}";
}

namespace KNet;

/// <summary>What a client has confirmed of a component's state.</summary>
public sealed class SyncChannel(int connectionId, int partsCount, int time)
{
    public readonly int connectionId = connectionId;

    /// <summary>Whether the client has confirmed any state of the component.</summary>
    public bool isCreated;

    /// <summary>The battle time at which each part was last changed.</summary>
    public readonly int[] syncTimings = [.. Enumerable.Repeat(time, partsCount)];

    /// <summary>Whether the client has the current value of each part.</summary>
    public readonly bool[] isSynced = [.. Enumerable.Repeat(true, partsCount)];

    public bool IsSynced
    {
        get => !isSynced.Contains(false);
        set => Array.Fill(isSynced, value);
    }
}

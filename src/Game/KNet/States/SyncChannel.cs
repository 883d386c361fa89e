namespace KNet;

/// <summary>What one client has confirmed of one component.</summary>
public sealed class SyncChannel(int connectionId, int partsCount, int time)
{
    public readonly int connectionId = connectionId;

    /// <summary>The client has confirmed a message of this component.</summary>
    public bool isCreated;

    /// <summary>By part: when it last changed.</summary>
    public readonly int[] syncTimings = [.. Enumerable.Repeat(time, partsCount)];

    /// <summary>By part: the client has it as it is now.</summary>
    public readonly bool[] isSynced = [.. Enumerable.Repeat(true, partsCount)];

    public bool IsSynced
    {
        get => !isSynced.Contains(false);
        set => Array.Fill(isSynced, value);
    }
}

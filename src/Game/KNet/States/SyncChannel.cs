namespace KNet;

/// <summary>Tracks which parts of a component's state one client has confirmed.</summary>
public sealed class SyncChannel(int connectionId, int partsCount, int time)
{
    public readonly int connectionId = connectionId;

    /// <summary>Whether the client has confirmed any message of this component.</summary>
    public bool isCreated;

    /// <summary>Time of the last change, by part.</summary>
    public readonly int[] syncTimings = [.. Enumerable.Repeat(time, partsCount)];

    /// <summary>Whether the client has the current state, by part.</summary>
    public readonly bool[] isSynced = [.. Enumerable.Repeat(true, partsCount)];

    public bool IsSynced
    {
        get => !isSynced.Contains(false);
        set => Array.Fill(isSynced, value);
    }
}

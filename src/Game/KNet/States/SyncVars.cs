namespace KNet;

/// <summary>Reads and writes of variables by number that may be out of range.</summary>
internal static class SyncVars
{
    /// <summary>What a message has room for.</summary>
    public const int MAX_VARS_COUNT = 4;

    public static bool Has<T>(List<T> vars, int var)
    {
        if (var >= 0 && var < vars.Count)
            return true;
        Logger.LogError("Index of var is out of range");
        return false;
    }
}

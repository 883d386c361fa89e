namespace KNet;

/// <summary>Access to replicated variables by index, with a range check.</summary>
internal static class SyncVars
{
    /// <summary>Maximum number of variables in a message.</summary>
    public const int MAX_VARS_COUNT = 4;

    public static bool Has<T>(List<T> vars, int var)
    {
        if (var >= 0 && var < vars.Count)
            return true;
        Logger.LogError("Index of var is out of range");
        return false;
    }
}

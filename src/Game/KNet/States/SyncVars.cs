namespace KNet;

/// <summary>Access to variables by index, which ignores invalid ones.</summary>
internal static class SyncVars
{
    /// <summary>The maximum number of variables of a component.</summary>
    public const int MAX_VARS_COUNT = 4;

    public static bool Has<T>(List<T> vars, int var)
    {
        if (var >= 0 && var < vars.Count)
            return true;
        Logger.LogError("Index of var is out of range");
        return false;
    }
}

namespace Engine;

/// <summary>All roots of all loaded scenes, in the order in which they came.</summary>
internal static class SceneRoots
{
    /// <summary>The scene of what outlives every load.</summary>
    public const string Kept = "(kept)";

    public static readonly List<SceneObject> All = [];

    /// <summary>The scene that new roots belong to.</summary>
    public static string Active { get; set; } = "";

    public static void Reset()
    {
        while (All.Count > 0)
            All[^1].DestroyNow();
        Active = "";
    }
}

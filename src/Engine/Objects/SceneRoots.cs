namespace Engine;

/// <summary>All roots of all loaded scenes, in the order in which they were added.</summary>
internal static class SceneRoots
{
    /// <summary>The scene of objects that persist when scenes are unloaded.</summary>
    public const string Kept = "(kept)";

    public static readonly List<SceneObject> All = [];

    /// <summary>The scene that new roots are added to.</summary>
    public static string Active { get; set; } = "";

    public static void Reset()
    {
        while (All.Count > 0)
            All[^1].DestroyNow();
        Active = "";
    }
}

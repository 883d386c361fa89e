namespace Engine;

public static class Scenes
{
    /// <summary>The active root objects of all loaded scenes.</summary>
    public static IReadOnlyList<SceneObject> Roots => SceneRoots.All.FindAll(root => root.IsActive);

    /// <summary>The first active component of a type in the loaded scenes.</summary>
    public static T? Find<T>()
        where T : class
    {
        foreach (var root in SceneRoots.All)
            if (root.GetBelow<T>() is { } found)
                return found;
        return null;
    }

    [Pending("forgets all scenes")]
    internal static void Reset() { }

    [Pending("carries out the loads asked for")]
    internal static void Advance() { }
}

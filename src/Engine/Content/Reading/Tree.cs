namespace Engine;

/// <summary>What one file builds: a scene has several roots, a prefab one.</summary>
internal sealed class Tree
{
    public List<SceneObject> Roots { get; } = [];

    /// <summary>The name that the file gives its only root, which has another where the prefab is used.</summary>
    public string? RootName { get; set; }

    public bool IsCalled(SceneObject o, string name) =>
        o.Name == name || RootName == name && Roots.Contains(o);
}

namespace Engine;

/// <summary>The objects created from one file: a scene has several roots, a prefab one.</summary>
internal sealed class Tree
{
    public List<SceneObject> Roots { get; } = [];

    /// <summary>
    /// The name of the only root in its file; where the prefab is used, the root can have another one.
    /// </summary>
    public string? RootName { get; set; }

    public bool IsCalled(SceneObject o, string name) =>
        o.Name == name || RootName == name && Roots.Contains(o);
}

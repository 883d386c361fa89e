namespace Engine;

/// <summary>
/// The context of a value: its file and, in a tree, the object that contains it and the tree's roots.
/// </summary>
internal readonly record struct Scope(ContentFile File, SceneObject? Owner = null, Tree? Tree = null)
{
    public void Report(Node node, string text) => ContentLoader.Report(File.Path, node.Line, text);
}

namespace Engine;

/// <summary>Where a value stands: its file and, in a tree, the object that holds it and the roots of the tree.</summary>
internal readonly record struct Scope(ContentFile File, SceneObject? Owner = null, Tree? Tree = null)
{
    public void Report(Node node, string text) => Library.Report(File.Path, node.Line, text);
}

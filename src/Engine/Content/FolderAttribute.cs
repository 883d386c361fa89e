namespace Engine;

/// <summary>
/// The content folder of a type of asset, so that neither the files nor references to them must name the type. Files of
/// a derived type must.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class FolderAttribute(string path) : Attribute
{
    /// <summary>Relative to the content folder: <c>sounds</c>.</summary>
    public string Path { get; } = path;
}

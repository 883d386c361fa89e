namespace Engine;

/// <summary>Where the files of a kind of asset lie, so that neither they nor who asks must name the type.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class FolderAttribute(string path) : Attribute
{
    /// <summary>Below the content folder: <c>sounds</c>.</summary>
    public string Path { get; } = path;
}

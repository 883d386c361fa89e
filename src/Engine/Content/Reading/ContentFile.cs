namespace Engine;

/// <summary>
/// A file of the content folder. Its name is its path without the top folder and the extension:
/// <c>prefabs/props/crate.xml</c> is called <c>props/crate</c>, or <c>crate</c> if that is unambiguous.
/// </summary>
internal sealed class ContentFile
{
    private static readonly string[] TreeFolders = ["scenes", "prefabs", "screens"];

    /// <param name="path">Relative to <paramref name="folder"/>.</param>
    /// <param name="folder">The content folder, or another one with the same structure.</param>
    public ContentFile(string path, string folder)
    {
        Path = path;
        Place = System.IO.Path.Combine(folder, path);
        Extension = System.IO.Path.GetExtension(path).ToLowerInvariant();
        FullName = path[..^Extension.Length];
        Folder = path.Contains('/') ? path[..path.IndexOf('/')] : "";
        Name = FullName[(FullName.IndexOf('/') + 1)..];
        Title = FullName[(FullName.LastIndexOf('/') + 1)..];
    }

    /// <summary>Relative to its content folder, with forward slashes.</summary>
    public string Path { get; }

    /// <summary>The full path.</summary>
    public string Place { get; }
    public string Extension { get; }
    public string Folder { get; }
    public string FullName { get; }
    public string Name { get; }
    public string Title { get; }

    /// <summary>Contains an object tree instead of an asset.</summary>
    public bool IsTree => Extension == ".xml" && TreeFolders.Contains(Folder);
    public bool IsScene => Folder == "scenes";

    public byte[] Read()
    {
        try
        {
            return File.ReadAllBytes(Place);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new ContentException(new ContentFault(Path, 0, e.Message), e);
        }
    }
}

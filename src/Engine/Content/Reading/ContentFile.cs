namespace Engine;

/// <summary>
/// A file of the content folder. Its name is its path without the top folder and the extension: what lies in
/// <c>prefabs/props/crate.xml</c> is called <c>props/crate</c>, or <c>crate</c> as long as that is clear.
/// </summary>
internal sealed class ContentFile
{
    private static readonly string[] TreeFolders = ["scenes", "prefabs", "screens"];

    /// <param name="path">Below a folder that is laid out like the content folder.</param>
    /// <param name="folder">That folder.</param>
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

    /// <summary>Below its content folder, with slashes.</summary>
    public string Path { get; }

    /// <summary>The whole path on the disk.</summary>
    public string Place { get; }
    public string Extension { get; }
    public string Folder { get; }
    public string FullName { get; }
    public string Name { get; }
    public string Title { get; }

    /// <summary>Holds objects, not an asset.</summary>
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

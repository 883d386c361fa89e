namespace Engine;

/// <summary>A content folder that is opened as a whole. Assets loaded from it remain valid after it is closed.</summary>
/// <remarks>
/// It can also be outside of the content folder. It is then named by its full path, and must have the same structure
/// as the content folder.
/// </remarks>
public sealed class Bundle
{
    private readonly List<ContentFile> _files;

    /// <summary>Throws a <see cref="ContentException"/> if there is no such folder or file.</summary>
    internal Bundle(string name)
    {
        Name = name;
        _files = Path.IsPathRooted(name)
            ? new ContentIndex(name).Files
            : ContentLoader.Index.Files.FindAll(f => IsIn(f, name));
        if (_files.Count == 0)
            throw new ContentException(new ContentFault(Files.Content, 0, $"there is no bundle '{name}'"));
    }

    public string Name { get; }

    /// <summary>The number of users that have opened it and not closed it yet.</summary>
    public int Uses { get; internal set; }

    public bool IsOpen => Uses > 0;

    /// <summary>Loads an asset or prefab of this bundle. A bundle of one file ignores the name.</summary>
    public T? Get<T>(string name)
        where T : EngineObject
    {
        ContentFile? file = _files.Count == 1 ? _files[0] : _files.Find(f => f.Title == name);
        return file == null || !IsOpen ? null : ContentLoader.Get(typeof(T), file) as T;
    }

    public void Close() => Uses = Math.Max(Uses - 1, 0);

    private static bool IsIn(ContentFile file, string name) =>
        file.Title == name
        || file.FullName.EndsWith("/" + name)
        || file.Path.StartsWith(name + "/")
        || file.Path.Contains("/" + name + "/");
}

namespace Engine;

/// <summary>A folder of content that is used as a whole. What was taken from it lives on after it is closed.</summary>
/// <remarks>
/// It can also lie outside of the content folder: then it is named by its whole path, and its files lie in folders like
/// those of the content.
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

    /// <summary>As many as opened it and have not closed it.</summary>
    public int Uses { get; internal set; }

    public bool IsOpen => Uses > 0;

    /// <summary>An asset or prefab of this bundle; a bundle of one file gives that whatever it is asked for.</summary>
    public T? Get<T>(string name)
        where T : EngineObject
    {
        var file = _files.Count == 1 ? _files[0] : _files.Find(f => f.Title == name);
        return file == null || !IsOpen ? null : ContentLoader.Get(typeof(T), file) as T;
    }

    public void Close() => Uses = Math.Max(Uses - 1, 0);

    private static bool IsIn(ContentFile file, string name) =>
        file.Title == name
        || file.FullName.EndsWith("/" + name)
        || file.Path.StartsWith(name + "/")
        || file.Path.Contains("/" + name + "/");
}

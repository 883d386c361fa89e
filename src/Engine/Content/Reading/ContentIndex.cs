/*
 * Scans a folder once on construction and answers name lookups from memory, so files added later
 * are not seen. Has and Find both go through Search, which picks candidates by the last part of
 * the name and then compares the longer path; the caller's predicate narrows them to the wanted
 * kind.
 */
namespace Engine;

/// <summary>Finds the files of the content folder by name.</summary>
internal sealed class ContentIndex
{
    private static readonly string[] Extensions = [".json", ".xml", ".png", ".jpg", ".webp"];

    private readonly ILookup<string, ContentFile> _byTitle;

    public ContentIndex(string folder)
    {
        // A missing folder gives an empty index rather than an exception.
        if (Directory.Exists(folder))
        {
            foreach (string path in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
            {
                ContentFile file = new(Path.GetRelativePath(folder, path).Replace('\\', '/'), folder);
                // Files at the top level belong to the engine.
                if (file.Folder.Length > 0 && Extensions.Contains(file.Extension))
                    Files.Add(file);
            }
        }
        // Makes the order, and so the order of paths in messages, independent of the file system.
        Files.Sort((a, b) => string.CompareOrdinal(a.Path, b.Path));
        _byTitle = Files.ToLookup(f => f.Title);
    }

    public List<ContentFile> Files { get; } = [];

    /// <summary>Whether exactly one matching file has that name.</summary>
    public bool Has(string name, Predicate<ContentFile> fits) => Search(name, fits).Count == 1;

    /// <summary>The only matching file of that name, or null with an error message.</summary>
    public ContentFile? Find(string name, Predicate<ContentFile> fits, string kind, out string problem)
    {
        problem = "";
        List<ContentFile> found = Search(name, fits);
        if (found.Count == 1)
            return found[0];
        problem =
            found.Count == 0
                ? $"there is no {kind} '{name}'{NameSuggestion.For(name, Files.Where(f => fits(f)).Select(f => f.Name))}"
                : $"'{name}' can be {string.Join(" or ", found.Select(f => f.Path))}";
        return null;
    }

    private List<ContentFile> Search(string name, Predicate<ContentFile> fits)
    {
        string title = name[(name.LastIndexOf('/') + 1)..];
        // The slash makes whole folder names match: "ps/crate" doesn't find "prefabs/props/crate".
        List<ContentFile> found = _byTitle[title]
            .Where(f => (f.FullName == name || f.FullName.EndsWith("/" + name)) && fits(f))
            .ToList();
        // Among several matches a single exact one wins. "crate" picks prefabs/crate.xml over
        // prefabs/props/crate.xml, but stays ambiguous if screens/crate.xml fits as well.
        return found.Count > 1 && found.FindAll(f => f.Name == name || f.FullName == name) is [var exact]
            ? [exact]
            : found;
    }
}

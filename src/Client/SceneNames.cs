using Engine;

namespace Client;

/// <summary>Scenes that the command line names.</summary>
static class SceneNames
{
    /// <summary>Throws <see cref="FormatException"/> with the right names if no scene is called that.</summary>
    /// <param name="kind">What the user asked for.</param>
    /// <param name="offered">The names to tell.</param>
    public static void Check(string kind, string name, IEnumerable<string> offered)
    {
        if (!In("").Contains(Path.GetFileName(name)))
            throw new FormatException($"There is no {kind} {name}, but {string.Join(", ", offered)}");
    }

    /// <summary>The scenes in a folder of <c>content/scenes</c> and below.</summary>
    public static string[] In(string folder) =>
        [
            .. Directory
                .EnumerateFiles(
                    Path.Combine(Files.Content, "scenes", folder),
                    "*.xml",
                    SearchOption.AllDirectories
                )
                .Select(path => Path.GetFileNameWithoutExtension(path))
                .Order(StringComparer.Ordinal),
        ];
}

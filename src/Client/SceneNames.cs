using Engine;

namespace Client;

/// <summary>Validates scene names of the command line.</summary>
internal static class SceneNames
{
    /// <summary>Throws a <see cref="FormatException"/> that lists the valid names if there is no such scene.</summary>
    /// <param name="kind">What the user asked for, used in the message.</param>
    /// <param name="offered">The valid names.</param>
    public static void Check(string kind, string name, IEnumerable<string> offered)
    {
        if (!In("").Contains(Path.GetFileName(name)))
            throw new FormatException($"There is no {kind} {name}. Available: {string.Join(", ", offered)}");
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

using System.Text.Json;

namespace Engine;

/// <summary>
/// The names of the layers and which of them collide, loaded from <c>layers.json</c> in the content folder.
/// </summary>
public static class Layers
{
    private static string[] _names = [];

    private sealed record Table(string[] Names, Dictionary<string, string[]> Only);

    public static IReadOnlyList<string> Names => _names;

    public static bool TryFind(string name, out int layer)
    {
        layer = Array.IndexOf(_names, name);
        return layer >= 0 || (int.TryParse(name, out layer) && layer is >= 0 and < Physics.LayerCount);
    }

    internal static void Load(string content)
    {
        _names = [];
        string path = Path.Combine(content, "layers.json");
        if (!File.Exists(path))
            return;
        Table table = JsonSerializer.Deserialize<Table>(
            File.ReadAllText(path),
            new JsonSerializerOptions
            {
                PropertyNameCaseInsensitive = true,
                ReadCommentHandling = JsonCommentHandling.Skip,
            }
        )!;
        _names = table.Names;
        foreach ((string name, string[] others) in table.Only)
        {
            if (!TryFind(name, out int layer) || others.Any(o => !TryFind(o, out _)))
                throw new InvalidDataException(
                    $"{path}: '{name}' or a layer that it collides with has no number"
                );
            for (int other = 0; other < Physics.LayerCount; other++)
            {
                if (other >= _names.Length || !others.Contains(_names[other]))
                    Physics.SetLayersCollide(layer, other, false);
            }
        }
    }
}

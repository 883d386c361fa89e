using SkiaSharp;

namespace Engine;

/// <summary>The styles that all screens share, by name: icons, panels, texts and colours.</summary>
public static partial class UiKit
{
    private const int FirstSign = 0xE000;

    private static readonly Dictionary<string, SKPath> IconsByName = [];
    private static readonly List<SKPath> IconsByNumber = [];
    private static readonly List<string> Names = [];
    private static readonly Dictionary<string, Sprite> Sprites = [];

    /// <summary>Icons that point along the reading direction or against it.</summary>
    private static readonly HashSet<SKPath> Arrows = [];

    static UiKit()
    {
        using StreamReader file = new(typeof(UiKit).Assembly.GetManifestResourceStream("Icons")!);
        while (file.ReadLine() is { } line)
        {
            if (line.Length == 0 || line[0] == '#')
                continue;
            int space = line.IndexOf(' ');
            SKPath path = SKPath.ParseSvgPathData(line[(space + 1)..])
                ?? throw new InvalidDataException($"Icon '{line[..space]}' has no valid path");
            Names.Add(line[..space]);
            IconsByNumber.Add(path);
            IconsByName.Add(line[..space], path);
        }
        foreach (string arrow in (string[])["Back", "Left", "Right", "ArrowLeft", "ArrowRight"])
            Arrows.Add(IconsByName[arrow]);
    }

    public static IReadOnlyList<string> Icons => Names;
    public static IEnumerable<string> PanelNames => Panels.Keys;

    /// <summary>The character that shows this icon in a text.</summary>
    public static string Sign(string icon) =>
        ((char)(FirstSign + Names.IndexOf(Known(icon, IconsByName)))).ToString();

    /// <summary>An icon as a sprite; null if the UI kit has none of this name.</summary>
    public static Sprite? Sprite(string icon)
    {
        if (!Sprites.TryGetValue(icon, out Sprite? sprite) && IconsByName.ContainsKey(icon))
            Sprites[icon] = sprite = new Sprite { Icon = icon, AssetName = icon };
        return sprite;
    }

    public static PanelStyle Panel(string name) => Panels[Known(name, Panels)];

    public static TextStyle Text(string name) => Texts[Known(name, Texts)];

    internal static SKPath Icon(string name) => IconsByName[Known(name, IconsByName)];

    /// <summary>The icon is flipped in a flipped layout.</summary>
    internal static bool IsArrow(SKPath icon) => Arrows.Contains(icon);

    internal static SKPath? IconFor(int code) =>
        code >= FirstSign && code < FirstSign + IconsByNumber.Count ? IconsByNumber[code - FirstSign] : null;

    private static string Known<T>(string name, Dictionary<string, T> table) =>
        table.ContainsKey(name)
            ? name
            : throw new ArgumentException(
                $"The kit has no '{name}'; it has {string.Join(", ", table.Keys.Order())}"
            );
}

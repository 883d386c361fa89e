namespace Engine;

/// <summary>
/// A parsed value of a content file with its line number, independent of the format: a text, a list, or an object
/// with named parts. The type that it fills decides how an XML element is interpreted.
/// </summary>
internal sealed class Node(string name, int line)
{
    private static readonly List<Node> None = [];
    private List<Node>? _parts;

    public string Name { get; } = name;
    public int Line { get; } = line;
    public string? Text { get; set; }
    public bool IsNull { get; init; }
    public bool IsList { get; init; }

    /// <summary>The type that the file names for this value, if any.</summary>
    public string? Type { get; set; }

    /// <summary>Fields, or the items of a list.</summary>
    public List<Node> Parts => _parts ?? None;

    public void Add(Node part) => (_parts ??= []).Add(part);
}

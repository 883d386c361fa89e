using System.Globalization;

namespace Engine;

/// <summary>Parses the tags of a text in order and holds the format that applies to the following characters.</summary>
internal ref struct TextTags(ReadOnlySpan<char> text, in TextFormat format)
{
    private const int MaxDepth = 16;

    private readonly ReadOnlySpan<char> _text = text;
    private Opened _opened;
    private int _depth;

    public int Weight = format.Weight;
    public bool IsSlanted = format.IsSlanted;
    public float Size = format.Size;
    public uint Color;
    public bool HasColor;

    /// <summary>The length of the tag at this position, or 0 if it is normal text.</summary>
    public int Read(int at)
    {
        if (_text[at] != '<')
            return 0;
        ReadOnlySpan<char> rest = _text[(at + 1)..];
        int length = rest.IndexOf('>');
        if (length is < 1 or > 24)
            return 0;
        ReadOnlySpan<char> tag = rest[..length];
        if (tag[0] == '/')
            return Close(tag[1..]) ? length + 2 : 0;
        int equals = tag.IndexOf('=');
        ReadOnlySpan<char> name = equals < 0 ? tag : tag[..equals];
        ReadOnlySpan<char> value = equals < 0 ? default : tag[(equals + 1)..].Trim("\"'");
        if (_depth >= MaxDepth)
            return 0;
        State before = new(Weight, IsSlanted, Size, Color, HasColor, Kind(name));
        if (name.Equals("b", StringComparison.OrdinalIgnoreCase) && equals < 0)
            Weight = Math.Max(Weight, 700);
        else if (name.Equals("i", StringComparison.OrdinalIgnoreCase) && equals < 0)
            IsSlanted = true;
        else if (
            name.Equals("size", StringComparison.OrdinalIgnoreCase)
            && float.TryParse(value, CultureInfo.InvariantCulture, out float size)
            && size is > 0 and < 1000
        )
            Size = size;
        else if (
            name.Equals("color", StringComparison.OrdinalIgnoreCase)
            && Engine.Color.TryParse(value, out Color color)
        )
            (Color, HasColor) = (color.ToBits(), true);
        else
            return 0;
        _opened[_depth++] = before;
        return length + 2;
    }

    private bool Close(ReadOnlySpan<char> name)
    {
        if (_depth == 0 || Kind(name) == '\0' || _opened[_depth - 1].Kind != Kind(name))
            return false;
        (Weight, IsSlanted, Size, Color, HasColor, _) = _opened[--_depth];
        return true;
    }

    private static char Kind(ReadOnlySpan<char> name) =>
        name.Equals("b", StringComparison.OrdinalIgnoreCase) ? 'b'
        : name.Equals("i", StringComparison.OrdinalIgnoreCase) ? 'i'
        : name.Equals("size", StringComparison.OrdinalIgnoreCase) ? 's'
        : name.Equals("color", StringComparison.OrdinalIgnoreCase) ? 'c'
        : '\0';

    private readonly record struct State(
        int Weight,
        bool Slanted,
        float Size,
        uint Color,
        bool HasColor,
        char Kind
    );

    [System.Runtime.CompilerServices.InlineArray(MaxDepth)]
    private struct Opened
    {
        private State _first;
    }
}

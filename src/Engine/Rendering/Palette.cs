using System.Globalization;
using System.Xml.Linq;

namespace Engine;

/// <summary>Named colours shared by all models.</summary>
internal sealed class Palette : Asset, IOwnFormat
{
    private readonly Dictionary<string, Color> _colors = [];

    static Asset IOwnFormat.Read(string file)
    {
        Palette palette = new();
        foreach (XElement e in XDocument.Load(file).Root!.Elements("Color"))
        {
            string name = (string?)e.Attribute("name")
                ?? throw new InvalidDataException($"{file}: a colour without a name");
            if (!palette.Find((string?)e.Attribute("value") ?? "", out Color color))
                throw new InvalidDataException($"{file}: the value of \"{name}\" is not a colour");
            palette._colors[name] = color;
        }
        return palette;
    }

    /// <summary>A copy to which a model adds its own colours.</summary>
    public Palette Copy()
    {
        Palette copy = new();
        foreach ((string name, Color color) in _colors)
            copy._colors[name] = color;
        return copy;
    }

    public void Add(string name, Color color) => _colors[name] = color;

    /// <summary>
    /// Parses a name or six or eight hexadecimal digits, optionally with a brightness factor: <c>wood*0.8</c>.
    /// </summary>
    public bool Find(string text, out Color color)
    {
        color = default;
        float factor = 1;
        int star = text.IndexOf('*');
        if (star > 0)
        {
            if (!float.TryParse(text.AsSpan(star + 1), CultureInfo.InvariantCulture, out factor))
                return false;
            text = text[..star];
        }
        if (!_colors.TryGetValue(text, out color))
        {
            text = "#" + text.TrimStart('#');
            if (!Color.TryParse(text, out color))
                return false;
        }
        color = new(color.R * factor, color.G * factor, color.B * factor, color.A);
        return true;
    }
}

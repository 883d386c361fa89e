using System.Globalization;

namespace Game;

/// <summary>A version with any number of components, compared number by number: 1.2 comes before 1.2.0.</summary>
public readonly record struct VersionNumber(string Text) : IComparable<VersionNumber>
{
    public static readonly VersionNumber None = new("0.0");

    /// <summary>Returns <see cref="None"/> if the text is not a version.</summary>
    public static VersionNumber Parse(string text)
    {
        string[] parts = text.Split('.');
        return Array.TrueForAll(parts, part => int.TryParse(part, NumberStyles.None, null, out _))
            ? new(string.Join('.', parts.Select(int.Parse)))
            : None;
    }

    public int CompareTo(VersionNumber other)
    {
        string[] own = Text.Split('.');
        string[] theirs = other.Text.Split('.');
        for (int i = 0; i < Math.Min(own.Length, theirs.Length); i++)
        {
            int difference = int.Parse(own[i]).CompareTo(int.Parse(theirs[i]));
            if (difference != 0)
                return difference;
        }
        return own.Length.CompareTo(theirs.Length);
    }

    public override string ToString() => Text;
}

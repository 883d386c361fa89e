namespace Game;

// Formatting of names. Tags in names that players chose are escaped.
public sealed partial class ClansConfig
{
    public sealed class TagColor
    {
        /// <summary>Price in clan currency.</summary>
        public int price;
        public Color color = Color.White;
    }

    public TagColor[] tagColors = [];

    /// <summary>Escapes "&lt;" with a zero-width space, so that it does not start a tag.</summary>
    public static string FixString(string? text) => (text ?? "").Replace("<", "<\u200B");

    public static string FormatName(string name, string? tag) =>
        string.IsNullOrEmpty(tag) ? FixString(name) : $"[{FixString(tag)}]{FixString(name)}";

    public static string FormatName(string name, string? tag, Color color) =>
        string.IsNullOrEmpty(tag) ? FixString(name) : FormatClanTag(tag, color) + FixString(name);

    /// <param name="tagColor">Index of the colour; white if it is out of range.</param>
    public static string FormatName(string name, string? tag, int tagColor) =>
        FormatName(name, tag, Instance.tagColors.ElementAtOrDefault(tagColor)?.color ?? Color.White);

    public static string FormatClanTag(string? tag, Color color) =>
        $"<color={UIConfig.GetHexColor(color)}>[{FixString(tag)}]</color>";

    public static string FormatClanName(string name, string? tag, Color color) =>
        string.IsNullOrEmpty(tag) ? FixString(name) : $"{FormatClanTag(tag, color)} {FixString(name)}";
}

namespace Game;

// How names are shown. What players chose never opens markup.
public sealed partial class ClansConfig
{
    public sealed class TagColor
    {
        /// <summary>In the clan's currency.</summary>
        public int price;
        public Color color = Color.White;
    }

    public TagColor[] tagColors = [];

    /// <summary>A "&lt;" followed by nothing visible is shown, not read.</summary>
    public static string FixString(string? text) => (text ?? "").Replace("<", "<\u200B");

    public static string FormatName(string name, string? tag) =>
        string.IsNullOrEmpty(tag) ? FixString(name) : $"[{FixString(tag)}]{FixString(name)}";

    public static string FormatName(string name, string? tag, Color color) =>
        string.IsNullOrEmpty(tag) ? FixString(name) : FormatClanTag(tag, color) + FixString(name);

    /// <param name="tagColor">Its place among the colours; white beyond them.</param>
    public static string FormatName(string name, string? tag, int tagColor) =>
        FormatName(name, tag, Instance.tagColors.ElementAtOrDefault(tagColor)?.color ?? Color.White);

    public static string FormatClanTag(string? tag, Color color) =>
        $"<color={UIConfig.GetHexColor(color)}>[{FixString(tag)}]</color>";

    public static string FormatClanName(string name, string? tag, Color color) =>
        string.IsNullOrEmpty(tag) ? FixString(name) : $"{FormatClanTag(tag, color)} {FixString(name)}";
}

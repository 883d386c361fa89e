namespace Engine;

/// <summary>
/// A weight of the game's typeface. Missing characters come from the system's fonts, icons from the UI kit.
/// </summary>
public sealed class Font : Asset, IParsable<Font>
{
    public static readonly Font Light = new("Light", 300);
    public static readonly Font Regular = new("Regular", 400);
    public static readonly Font Medium = new("Medium", 500);
    public static readonly Font SemiBold = new("SemiBold", 600);
    public static readonly Font Bold = new("Bold", 700);

    private static readonly Font[] All = [Light, Regular, Medium, SemiBold, Bold];

    private Font(string name, int weight) => (AssetName, Weight) = (name, weight);

    public int Weight { get; }

    /// <summary>Whether a character can be displayed, possibly in a system font.</summary>
    public bool Has(int code) => FontFace.Of(Weight).Has(code) || FontFace.With(code, Weight) != null;

    public static Font Parse(string s, IFormatProvider? provider) =>
        TryParse(s, provider, out Font? font) ? font : throw new FormatException($"There is no font '{s}'");

    public static bool TryParse(
        string? s,
        IFormatProvider? provider,
        [System.Diagnostics.CodeAnalysis.MaybeNullWhen(false)] out Font result
    )
    {
        result = Array.Find(All, f => f.AssetName.Equals(s, StringComparison.OrdinalIgnoreCase));
        return result != null;
    }
}

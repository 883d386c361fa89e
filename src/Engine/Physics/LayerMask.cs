using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>A set of layers. In content files: their names separated by spaces, or <c>all</c>.</summary>
public readonly record struct LayerMask(int Bits) : IParsable<LayerMask>
{
    public static LayerMask All => new(~0);

    public static implicit operator int(LayerMask mask) => mask.Bits;

    public static implicit operator LayerMask(int bits) => new(bits);

    public static LayerMask Parse(string s, IFormatProvider? provider) =>
        TryParse(s, provider, out LayerMask mask)
            ? mask
            : throw new FormatException($"'{s}' is not a list of layers");

    public static bool TryParse(
        [NotNullWhen(true)] string? s,
        IFormatProvider? provider,
        out LayerMask result
    )
    {
        result = default;
        if (s == null)
            return false;
        if (s == "all")
        {
            result = All;
            return true;
        }
        int bits = 0;
        foreach (string name in s.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries))
        {
            if (!Layers.TryFind(name, out int layer))
                return false;
            bits |= 1 << layer;
        }
        result = bits;
        return true;
    }
}

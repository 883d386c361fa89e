using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Game;

/// <summary>An id from one of the extensible id lists.</summary>
public interface IId
{
    int value { get; set; }
}

/// <summary>In content files an id is written as its name or its number.</summary>
public interface IId<T> : IId, IParsable<T>
    where T : IId<T>, new()
{
    static T IParsable<T>.Parse(string s, IFormatProvider? provider) =>
        T.TryParse(s, provider, out T? id)
            ? id
            : throw new FormatException($"{IdAttribute.Of<T>().List?.GetType().Name} has no value '{s}'");

    static bool IParsable<T>.TryParse(
        [NotNullWhen(true)] string? s,
        IFormatProvider? provider,
        [MaybeNullWhen(false)] out T result
    )
    {
        result = default;
        // A country is named "00", so names are tried before numbers.
        int value = s == AbstractEnum.NoneName ? 0 : IdAttribute.Of<T>().List?.GetValue(s ?? "") ?? -1;
        if (value < 0 && !int.TryParse(s, NumberStyles.None, CultureInfo.InvariantCulture, out value))
            return false;
        result = new T { value = value };
        return true;
    }
}

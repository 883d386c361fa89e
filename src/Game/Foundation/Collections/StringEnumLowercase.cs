/*
 * Converts enums to and from JSON. The factory accepts any enum type and builds a closed Of<T> for
 * it by reflection; that converter writes through CamelToSnake and reads by undoing it.
 */
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Game;

/// <summary>Serializes an enum in lower-case snake case; reading ignores case.</summary>
public sealed class StringEnumLowercase : JsonConverterFactory
{
    public override bool CanConvert(Type type) => type.IsEnum;

    public override JsonConverter CreateConverter(Type type, JsonSerializerOptions options) =>
        (JsonConverter)Activator.CreateInstance(typeof(Of<>).MakeGenericType(type))!;

    public static string CamelToSnake(string value)
    {
        StringBuilder text = new(value.Length + 4);
        for (int i = 0; i < value.Length; i++)
        {
            // An underscore goes before a capital that a lower-case letter follows, which keeps
            // acronyms whole: "UIPanel" becomes "ui_panel". A capital in last place gets none, so
            // "TeamA" becomes "teama".
            if (i > 0 && i < value.Length - 1 && char.IsUpper(value[i]) && char.IsLower(value[i + 1]))
                text.Append('_');
            text.Append(char.ToLowerInvariant(value[i]));
        }
        return text.ToString();
    }

    private sealed class Of<T> : JsonConverter<T>
        where T : struct, Enum
    {
        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            // Numbers are converted without a check that a member has that value.
            if (reader.TokenType == JsonTokenType.Number)
                return (T)Enum.ToObject(typeof(T), reader.GetInt64());
            string text = reader.GetString() ?? throw new JsonException($"{typeof(T).Name} cannot be null");
            string name = text.Replace("_", "");
            foreach (string member in Enum.GetNames<T>())
                if (member.Equals(name, StringComparison.OrdinalIgnoreCase))
                    return Enum.Parse<T>(member);
            // Reached when no single member matches, for example for combined names such as "a,
            // b", or a member whose own name contains an underscore.
            return Enum.TryParse<T>(text, true, out T value)
                ? value
                : throw new JsonException($"{typeof(T).Name} has no value '{text}'");
        }

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
            writer.WriteStringValue(CamelToSnake(value.ToString()));
    }
}

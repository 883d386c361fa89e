using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Game;

/// <summary>The JSON that game servers and the backend exchange: every key must be present and have a value.</summary>
internal static class ReportJson
{
    /// <summary>Options for messages to the backend.</summary>
    public static readonly JsonSerializerOptions Messages = Create(new StringEnumLowercase());

    /// <summary>Options for documents in the backend's database, which are only read.</summary>
    public static readonly JsonSerializerOptions Documents = Create(
        new TeamIdConverter(),
        new NullableStringConverter()
    );

    private static JsonSerializerOptions Create(params ReadOnlySpan<JsonConverter> converters)
    {
        JsonSerializerOptions options = new()
        {
            IncludeFields = true,
            RespectNullableAnnotations = true,
            Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
            Converters = { new FloatWithPoint() },
            TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { RequireValues } },
        };
        foreach (JsonConverter converter in converters)
            options.Converters.Add(converter);
        return options;
    }

    private static void RequireValues(JsonTypeInfo type)
    {
        if (type.Kind != JsonTypeInfoKind.Object)
            return;
        foreach (JsonPropertyInfo property in type.Properties)
            if (property.AttributeProvider?.IsDefined(typeof(OptionalAttribute), false) != true)
            {
                property.IsRequired = true;
                property.IsGetNullable = property.IsSetNullable = false;
            }
    }

    /// <summary>The value may be null or missing.</summary>
    [AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
    internal sealed class OptionalAttribute : Attribute;

    /// <summary>Serializes an id of 0, which means none, as null.</summary>
    internal sealed class ZeroAsNull : JsonConverter<int>
    {
        public override bool HandleNull => true;

        public override int Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            reader.TokenType == JsonTokenType.Null ? 0 : reader.GetInt32();

        public override void Write(Utf8JsonWriter writer, int value, JsonSerializerOptions options)
        {
            if (value == 0)
                writer.WriteNullValue();
            else
                writer.WriteNumberValue(value);
        }
    }

    /// <summary>The backend recognizes a floating-point number by its decimal point.</summary>
    private sealed class FloatWithPoint : JsonConverter<float>
    {
        public override float Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            reader.GetSingle();

        public override void Write(Utf8JsonWriter writer, float value, JsonSerializerOptions options)
        {
            string text = value.ToString("R", CultureInfo.InvariantCulture);
            writer.WriteRawValue(text.AsSpan().ContainsAny('.', 'E') ? text : text + ".0");
        }
    }
}

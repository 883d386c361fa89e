/*
 * Gives generic code a way from an id type to its list, and gives System.Text.Json a converter for
 * it. Of<T> reads the attribute, whose List comes from AbstractEnum.
 */
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Game;

/// <summary>Links an id type to the list of its values, and serializes it to JSON as a plain number.</summary>
public abstract class IdAttribute : JsonConverterAttribute
{
    public abstract AbstractEnum? List { get; }

    public static IdAttribute Of<T>() => Cache<T>.Attribute;

    public override JsonConverter CreateConverter(Type type) =>
        (JsonConverter)Activator.CreateInstance(typeof(Converter<>).MakeGenericType(type))!;

    private static class Cache<T>
    {
        /// <summary>
        /// The runtime initializes this once per id type, so reflection is not repeated on later
        /// calls.
        /// </summary>
        public static readonly IdAttribute Attribute = typeof(T).GetCustomAttribute<IdAttribute>()!;
    }

    private sealed class Converter<T> : JsonConverter<T>
        where T : IId, new()
    {
        /// <summary>
        /// The number is not checked against the list, so an unknown id survives reading and
        /// writing.
        /// </summary>
        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            new() { value = reader.GetInt32() };

        public override void Write(Utf8JsonWriter writer, T id, JsonSerializerOptions options) =>
            writer.WriteNumberValue(id.value);
    }
}

[AttributeUsage(AttributeTargets.Struct | AttributeTargets.Class)]
public sealed class IdAttribute<T> : IdAttribute
    where T : AbstractEnum
{
    /// <summary>
    /// Looked up on every access, so a reloaded list is picked up.
    /// </summary>
    public override AbstractEnum? List => AbstractEnum.GetInstance<T>();
}

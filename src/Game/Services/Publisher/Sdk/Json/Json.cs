/*
 * Converts between JSON text and plain objects without a schema. Deserialize parses the text and
 * lets Read copy the tree recursively into dictionaries, lists and simple values. Serialize goes
 * the other way: Write walks the value recursively, and NewLine and WriteString handle layout and
 * escaping. The depth passed down carries both the indentation and the choice between one line and
 * many.
 */
using System.Collections;
using System.Globalization;
using System.Text;
using System.Text.Json;

namespace Ostrel.JSON;

/// <summary>Untyped JSON: dictionaries, lists, strings, 64-bit integers, doubles and booleans.</summary>
public static class Json
{
    /// <summary>Null if the text is not valid JSON.</summary>
    public static object? Deserialize(string? json)
    {
        // The valid text "null" also gives null, so callers cannot tell it from invalid text.
        if (json == null)
            return null;
        try
        {
            using JsonDocument document = JsonDocument.Parse(json);
            // Read has to copy everything here, because the elements cannot be used once the
            // document is disposed.
            return Read(document.RootElement);
        }
        // An incomplete surrogate pair is only detected when the string is read.
        catch (Exception e) when (e is JsonException or InvalidOperationException)
        {
            return null;
        }
    }

    private static object? Read(JsonElement element)
    {
        switch (element.ValueKind)
        {
            case JsonValueKind.Object:
                Dictionary<string, object?> map = [];
                // The indexer lets the last of several equal names win: {"a":1,"a":2} gives 2,
                // where Add would throw.
                foreach (JsonProperty property in element.EnumerateObject())
                    map[property.Name] = Read(property.Value);
                return map;
            case JsonValueKind.Array:
                // ToList reads the elements at once, while the document is still open, and gives
                // the List<object?> that OstrelJSONHelper.ReadList casts to.
                return element.EnumerateArray().Select(Read).ToList();
            case JsonValueKind.String:
                return element.GetString();
            case JsonValueKind.Number:
                // The spelling decides the type: 5 becomes a long, while 5.0, 1e3 and integers
                // beyond 64 bits become doubles. The cast to object keeps the conditional from
                // turning the long into a double.
                return element.TryGetInt64(out long whole) && !element.GetRawText().Contains('.')
                    ? (object)whole
                    : element.GetDouble();
            case JsonValueKind.True:
            case JsonValueKind.False:
                return element.GetBoolean();
            default:
                return null;
        }
    }

    /// <summary>
    /// The value must not contain itself, since Write follows nested values without checking for
    /// cycles. Pretty output begins with a line break.
    /// </summary>
    public static string Serialize(object? value, bool prettyPrint = false)
    {
        StringBuilder text = new();
        if (prettyPrint)
            text.Append('\n');
        Write(text, value, prettyPrint ? 0 : -1);
        return text.ToString();
    }

    /// <param name="depth">Indentation depth; below 0 everything is written in one line.</param>
    private static void Write(StringBuilder text, object? value, int depth)
    {
        // The order of cases matters: strings and dictionaries are enumerable too, so they must be
        // matched before IEnumerable or they would be written as arrays.
        switch (value)
        {
            case null:
                text.Append("null");
                break;
            case string s:
                WriteString(text, s);
                break;
            case bool truth:
                text.Append(truth ? "true" : "false");
                break;
            // JSON has no form for these values, so they must be caught before the general number
            // case.
            case double.NaN or double.PositiveInfinity or double.NegativeInfinity:
            case float.NaN or float.PositiveInfinity or float.NegativeInfinity:
                text.Append("null");
                break;
            // The invariant culture keeps the decimal point a dot. A whole double such as 5.0 is
            // written as 5 and therefore comes back as a long.
            case sbyte
            or byte
            or short
            or ushort
            or int
            or uint
            or long
            or ulong
            or float
            or double
            or decimal:
                text.Append(((IFormattable)value).ToString(null, CultureInfo.InvariantCulture));
                break;
            case IDictionary map:
                // Counts down the entries still to come, so that the last one gets no comma.
                int left = map.Count;
                text.Append('{');
                foreach (DictionaryEntry entry in map)
                {
                    NewLine(text, depth + 1, depth);
                    WriteString(text, $"{entry.Key}");
                    text.Append(" : ");
                    Write(text, entry.Value, Deeper(depth));
                    if (--left > 0)
                        text.Append(',');
                }
                // An empty dictionary stays on one line as {}.
                if (map.Count > 0)
                    NewLine(text, depth, depth);
                text.Append('}');
                break;
            case IEnumerable list:
                bool isFirst = true;
                text.Append('[');
                foreach (object? item in list)
                {
                    if (!isFirst)
                        text.Append(',');
                    isFirst = false;
                    NewLine(text, depth + 1, depth);
                    Write(text, item, Deeper(depth));
                }
                if (!isFirst)
                    NewLine(text, depth, depth);
                text.Append(']');
                break;
            // Other types, such as enums and dates, become strings: an enum member is written as
            // its name.
            default:
                WriteString(text, Convert.ToString(value, CultureInfo.InvariantCulture) ?? "");
                break;
        }
    }

    /// <summary>
    /// Keeps -1 unchanged at deeper levels; adding 1 would give 0 and switch on line breaks inside
    /// one-line output.
    /// </summary>
    private static int Deeper(int depth) => depth < 0 ? depth : depth + 1;

    /// <summary>
    /// Depth decides whether to break the line and indent how far, at four spaces a step. They are
    /// separate because an entry at depth -1 has indent 0, which must still not cause a break.
    /// </summary>
    private static void NewLine(StringBuilder text, int indent, int depth)
    {
        if (depth >= 0)
            text.Append('\n').Append(' ', indent * 4);
    }

    private static void WriteString(StringBuilder text, string value)
    {
        text.Append('"');
        foreach (char c in value)
            switch (c)
            {
                case '"' or '\\':
                    text.Append('\\').Append(c);
                    break;
                case '\b':
                    text.Append("\\b");
                    break;
                case '\f':
                    text.Append("\\f");
                    break;
                case '\n':
                    text.Append("\\n");
                    break;
                case '\r':
                    text.Append("\\r");
                    break;
                case '\t':
                    text.Append("\\t");
                    break;
                case < ' ' or > '~':
                    text.Append("\\u").Append(((int)c).ToString("x4", CultureInfo.InvariantCulture));
                    break;
                default:
                    text.Append(c);
                    break;
            }
        text.Append('"');
    }
}

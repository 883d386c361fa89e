/*
 * Turns the bytes of a JSON file into a tree of Node objects that know their lines. Read drives
 * one forward-only reader, and Value calls itself for the parts of objects and lists. Reader and
 * line counter are passed by reference, so that each nested call goes on where the last one
 * stopped. Malformed JSON and undecodable text both end as a ContentException with file and line.
 */
using System.Text;
using System.Text.Json;

namespace Engine;

/// <summary>Parses JSON; comments and trailing commas are allowed. <c>$type</c> names the type of an object.</summary>
internal static class JsonNodes
{
    /// <summary>
    /// Also bounds the recursion of Value: deeper nesting makes the reader throw a JsonException.
    /// </summary>
    private const int MaxDepth = 64;

    public static Node Read(byte[] bytes, string file)
    {
        // The reader rejects a byte order mark, so it is cut off. Reader and line counter share
        // the same slice, which keeps their positions equal.
        int start = bytes.AsSpan().StartsWith(Encoding.UTF8.Preamble) ? Encoding.UTF8.Preamble.Length : 0;
        Span<byte> text = bytes.AsSpan(start);
        JsonReaderOptions options = new()
        {
            CommentHandling = JsonCommentHandling.Skip,
            AllowTrailingCommas = true,
            MaxDepth = MaxDepth,
        };
        Utf8JsonReader reader = new(text, options);
        Lines lines = new(text);
        try
        {
            reader.Read();
            Node root = Value(ref reader, ref lines, "");
            // Throws if another value follows the root; otherwise it just reaches the end.
            reader.Read();
            return root;
        }
        catch (JsonException e)
        {
            // The message ends with its own position, which would repeat the line given by the
            // fault. LineNumber counts from zero, hence the 1 added below.
            string what = e.Message.Split(" LineNumber:")[0];
            throw new ContentException(new ContentFault(file, (int)(e.LineNumber ?? 0) + 1, what), e);
        }
        catch (InvalidOperationException e)
        {
            // GetString throws this for text that is not valid UTF-8. The exception has no
            // position, but the reader still stands on the offending token.
            throw new ContentException(
                new ContentFault(file, lines.At(reader.TokenStartIndex), e.Message),
                e
            );
        }
    }

    private static Node Value(ref Utf8JsonReader reader, ref Lines lines, string name)
    {
        int line = lines.At(reader.TokenStartIndex);
        switch (reader.TokenType)
        {
            case JsonTokenType.StartObject:
                Node whole = new(name, line);
                while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
                {
                    string key = reader.GetString()!;
                    reader.Read();
                    Node part = Value(ref reader, ref lines, key);
                    // The type becomes a property of the object instead of a part, wherever it
                    // stands among the keys.
                    if (key == "$type")
                        whole.Type = part.Text;
                    else
                        whole.Add(part);
                }
                return whole;
            case JsonTokenType.StartArray:
                Node list = new(name, line) { IsList = true };
                while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
                    list.Add(Value(ref reader, ref lines, "Item"));
                return list;
            case JsonTokenType.String:
                return new Node(name, line) { Text = reader.GetString() };
            case JsonTokenType.Null:
                return new Node(name, line) { IsNull = true };
            default:
                // Numbers, true and false keep their spelling, so 1.50 stays "1.50" and its
                // conversion is left to the user of the node.
                return new Node(name, line) { Text = Encoding.UTF8.GetString(reader.ValueSpan) };
        }
    }

    /// <summary>Line numbers of positions that are requested in ascending order.</summary>
    private ref struct Lines(ReadOnlySpan<byte> text)
    {
        private readonly ReadOnlySpan<byte> _text = text;
        private int _place;
        private int _line = 1;

        public int At(long place)
        {
            if (place > _place)
            {
                // Counts only the bytes since the last request, so the whole file is scanned at
                // most once. If the first token is at 0 and the next at 9 with one line break
                // between them, the results are 1 and 2.
                _line += _text[_place..(int)place].Count((byte)'\n');
                _place = (int)place;
            }
            return _line;
        }
    }
}

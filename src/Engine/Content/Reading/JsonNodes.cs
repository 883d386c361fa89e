using System.Text;
using System.Text.Json;

namespace Engine;

/// <summary>Parses JSON; comments and trailing commas are allowed. <c>$type</c> names the type of an object.</summary>
internal static class JsonNodes
{
    private const int MaxDepth = 64;

    public static Node Read(byte[] bytes, string file)
    {
        var start = bytes.AsSpan().StartsWith(Encoding.UTF8.Preamble) ? Encoding.UTF8.Preamble.Length : 0;
        var text = bytes.AsSpan(start);
        var options = new JsonReaderOptions
        {
            CommentHandling = JsonCommentHandling.Skip,
            AllowTrailingCommas = true,
            MaxDepth = MaxDepth,
        };
        var reader = new Utf8JsonReader(text, options);
        var lines = new Lines(text);
        try
        {
            reader.Read();
            var root = Value(ref reader, ref lines, "");
            reader.Read();
            return root;
        }
        catch (JsonException e)
        {
            var what = e.Message.Split(" LineNumber:")[0];
            throw new ContentException(new ContentFault(file, (int)(e.LineNumber ?? 0) + 1, what), e);
        }
        catch (InvalidOperationException e)
        {
            throw new ContentException(
                new ContentFault(file, lines.At(reader.TokenStartIndex), e.Message),
                e
            );
        }
    }

    private static Node Value(ref Utf8JsonReader reader, ref Lines lines, string name)
    {
        var line = lines.At(reader.TokenStartIndex);
        switch (reader.TokenType)
        {
            case JsonTokenType.StartObject:
                var whole = new Node(name, line);
                while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
                {
                    var key = reader.GetString()!;
                    reader.Read();
                    var part = Value(ref reader, ref lines, key);
                    if (key == "$type")
                        whole.Type = part.Text;
                    else
                        whole.Add(part);
                }
                return whole;
            case JsonTokenType.StartArray:
                var list = new Node(name, line) { IsList = true };
                while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
                    list.Add(Value(ref reader, ref lines, "Item"));
                return list;
            case JsonTokenType.String:
                return new Node(name, line) { Text = reader.GetString() };
            case JsonTokenType.Null:
                return new Node(name, line) { IsNull = true };
            default:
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
                _line += _text[_place..(int)place].Count((byte)'\n');
                _place = (int)place;
            }
            return _line;
        }
    }
}

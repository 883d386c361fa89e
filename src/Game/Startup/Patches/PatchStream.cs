using System.Text;

namespace Game;

/// <summary>
/// Serializes the fields of a patch in either direction, so that writer and reader cannot differ. The first read
/// validates the whole patch without changing anything.
/// </summary>
internal sealed class PatchStream
{
    private readonly BinaryReader? _reader;
    private readonly BinaryWriter? _writer;
    private int _fresh;

    /// <summary>Reads a patch. Values are assigned only if <paramref name="applies"/> is true.</summary>
    public PatchStream(byte[] body, bool applies)
    {
        _reader = new BinaryReader(new MemoryStream(body), new UTF8Encoding(false, true));
        Applies = applies;
    }

    public PatchStream(Stream into) => _writer = new BinaryWriter(into, new UTF8Encoding(false));

    public bool Applies { get; }

    public void I32(ref int value)
    {
        _writer?.Write(value);
        Take(ref value, _reader?.ReadInt32() ?? 0);
    }

    public void U32(ref uint value)
    {
        _writer?.Write(value);
        Take(ref value, _reader?.ReadUInt32() ?? 0);
    }

    /// <summary>Wider numbers are truncated, as with all narrow fields.</summary>
    public void I16(ref int value)
    {
        _writer?.Write(unchecked((short)value));
        Take(ref value, _reader?.ReadInt16() ?? 0);
    }

    public void U16(ref int value)
    {
        _writer?.Write(unchecked((ushort)value));
        Take(ref value, _reader?.ReadUInt16() ?? 0);
    }

    public void Byte(ref int value)
    {
        _writer?.Write(unchecked((byte)value));
        Take(ref value, _reader?.ReadByte() ?? 0);
    }

    public void Byte(ref uint value)
    {
        _writer?.Write(unchecked((byte)value));
        Take(ref value, _reader?.ReadByte() ?? 0u);
    }

    public void F32(ref float value)
    {
        _writer?.Write(value);
        Take(ref value, _reader?.ReadSingle() ?? 0);
    }

    public void Bool(ref bool value)
    {
        _writer?.Write(value);
        Take(ref value, _reader != null && _reader.ReadByte() != 0);
    }

    public void Str(ref string value)
    {
        _writer?.Write(value);
        Take(ref value, _reader?.ReadString() ?? "");
    }

    public void Id<T>(ref T id)
        where T : struct, IId
    {
        int value = id.value;
        _writer?.Write(value);
        if (_reader != null)
            value = _reader.ReadInt32();
        Take(ref id, new T { value = value });
    }

    public void Color(ref Color color)
    {
        Span<float> parts = [color.R, color.G, color.B, color.A];
        foreach (ref float part in parts)
        {
            _writer?.Write(part);
            if (_reader != null)
                part = _reader.ReadSingle();
        }
        Take(ref color, new Color(parts[0], parts[1], parts[2], parts[3]));
    }

    public delegate void Item<T>(ref T element);

    /// <summary>Replaces a list. The stored count is limited by the remaining data.</summary>
    /// <param name="smallest">Minimum size of an element in bytes.</param>
    public T[] List<T>(IReadOnlyList<T> current, int smallest, Item<T> item)
        where T : new()
    {
        T[] list = new T[_reader == null ? current.Count : Count(smallest)];
        _writer?.Write(list.Length);
        // Nothing refers to the new elements yet, so they can be assigned even while validating.
        _fresh++;
        for (int i = 0; i < list.Length; i++)
        {
            list[i] = _reader == null ? current[i] : new T();
            item(ref list[i]);
        }
        _fresh--;
        return list;
    }

    private int Count(int smallest)
    {
        int count = _reader!.ReadInt32();
        long left = _reader.BaseStream.Length - _reader.BaseStream.Position;
        return count >= 0 && (long)count * smallest <= left
            ? count
            : throw new InvalidDataException($"Invalid list: {count} elements in {left} bytes");
    }

    private void Take<T>(ref T value, T read)
    {
        if (_reader != null && (Applies || _fresh > 0))
            value = read;
    }
}

using System.Runtime.InteropServices;

namespace KNet;

/// <summary>
/// Writes and reads values with only as many bits as their range needs. Write methods return whether the value fitted.
/// Reading beyond the end or a value outside its range returns the lowest value and sets <see cref="HasFailed"/>; the
/// packet must then be dropped.
/// </summary>
public sealed class BinaryStream
{
    private const float Root2 = 1.4142135f;
    private const int MaxStringBytes = 512;

    private byte[] _byteBuffer = [];
    private int _byteBufferSize;
    private uint[] _uintBuffer = [];
    private int _offset,
        _backupOffset,
        _readEnd;

    public BinaryStream(byte[] byteBuffer)
        : this(byteBuffer, byteBuffer.Length) { }

    public BinaryStream(byte[] byteBuffer, int byteBufferSize) => Init(byteBuffer, byteBufferSize);

    private static NetworkConfig Settings => NetworkEnviroment.Settings;

    /// <summary>The data, including everything that was written.</summary>
    public byte[] Buffer
    {
        get
        {
            MemoryMarshal.AsBytes(_uintBuffer.AsSpan())[.._byteBufferSize].CopyTo(_byteBuffer);
            return _byteBuffer;
        }
    }

    /// <summary>In bytes: the capacity when writing, the length of the data when reading.</summary>
    public int Size => _byteBufferSize;

    public int Offset => _offset;

    public bool IsEmpty => _offset == 0;

    /// <summary>
    /// Whether reading has failed since the last Init or Reset. All values that were read are then unreliable.
    /// </summary>
    public bool HasFailed { get; private set; }

    public static int GetByteIndex(int bitOffset) => bitOffset / 8;

    public void Init(byte[] byteBuffer, int byteBufferSize)
    {
        byteBufferSize = Math.Clamp(byteBufferSize, 0, byteBuffer.Length);
        _byteBuffer = byteBuffer;
        _byteBufferSize = byteBufferSize;
        int words = (byteBufferSize + 3) / 4;
        if (_uintBuffer.Length < words)
            _uintBuffer = new uint[words];
        else
            Array.Clear(_uintBuffer);
        byteBuffer.AsSpan(0, byteBufferSize).CopyTo(MemoryMarshal.AsBytes(_uintBuffer.AsSpan()));
        Reset();
    }

    public void Reset()
    {
        _offset = _backupOffset = 0;
        _readEnd = _byteBufferSize * 8;
        HasFailed = false;
    }

    public void Backup() => _backupOffset = _offset;

    public void Restore() => _offset = _backupOffset;

    public void Expand(int bytesCount)
    {
        Array.Resize(ref _byteBuffer, _byteBuffer.Length + bytesCount);
        int words = (_byteBuffer.Length + 3) / 4;
        if (_uintBuffer.Length < words)
            Array.Resize(ref _uintBuffer, words);
        _byteBufferSize += bytesCount;
        _readEnd = _byteBufferSize * 8;
    }

    public bool GetBit(int index)
    {
        if (index >= 0 && index < _offset)
            return (_uintBuffer[index >> 5] >> (index & 31) & 1) == 1;
        Logger.LogWarning($"Bit index is out of range: {index} >= {_offset}");
        return false;
    }

    /// <summary>Sets <see cref="HasFailed"/>. For code that has read an impossible value.</summary>
    public void Fail() => HasFailed = true;

    // Integers

    public static int GetBitsCount(int minValue, int maxValue) =>
        32 - BitOperations.LeadingZeroCount((uint)maxValue - (uint)minValue);

    public bool WriteInt(int value, int bitsCount)
    {
        if (bitsCount <= 0)
            return true;
        if (_offset + bitsCount > _byteBufferSize * 8)
            return false;
        int word = _offset >> 5,
            used = _offset & 31,
            left = 32 - used;
        uint bits = (uint)value & Mask(bitsCount);
        uint kept = _uintBuffer[word] & ((1u << used) - 1);
        if (bitsCount <= left)
        {
            _uintBuffer[word] = kept | bits << used;
        }
        else
        {
            // The upper bits are written to this word, and the others to the next.
            int rest = bitsCount - left;
            _uintBuffer[word] = kept | bits >> rest << used;
            _uintBuffer[word + 1] = bits & Mask(rest);
        }
        _offset += bitsCount;
        return true;
    }

    public int ReadInt(int bitsCount)
    {
        if (bitsCount < 1)
            return 0;
        if (HasFailed || _offset + bitsCount > _readEnd)
        {
            Fail();
            return 0;
        }
        int word = _offset >> 5,
            used = _offset & 31,
            left = 32 - used;
        uint bits = _uintBuffer[word] >> used;
        if (bitsCount <= left)
        {
            bits &= Mask(bitsCount);
        }
        else
        {
            int rest = bitsCount - left;
            bits = bits << rest | _uintBuffer[word + 1] & Mask(rest);
        }
        _offset += bitsCount;
        return (int)bits;
    }

    public bool WriteInt(int value, int minValue, int maxValue) =>
        WriteInt(Math.Clamp(value, minValue, maxValue) - minValue, GetBitsCount(minValue, maxValue));

    public int ReadInt(int minValue, int maxValue)
    {
        uint above = (uint)ReadInt(GetBitsCount(minValue, maxValue));
        if (above <= (uint)maxValue - (uint)minValue)
            return minValue + (int)above;
        Fail();
        return minValue;
    }

    public bool WriteBool(bool value) => WriteInt(value ? 1 : 0, 1);

    public bool ReadBool() => ReadInt(1) == 1;

    public bool WriteObjectId(int id) => WriteInt(id, Settings.MaxObjectIdBitsNumber);

    public int ReadObjectId() => ReadInt(Settings.MaxObjectIdBitsNumber);

    public bool WriteTemplateId(int id) => WriteInt(id, Settings.MaxTemplateIdBitsNumber);

    public int ReadTemplateId() => ReadInt(Settings.MaxTemplateIdBitsNumber);

    public bool WriteMessageType(int type, int lastMsgType) =>
        type == lastMsgType
            ? WriteBool(true)
            : WriteBool(false) & WriteInt(type, Settings.MaxMsgTypesCountBitsNumber);

    /// <summary>Returns false at the end of the data, which is not an error.</summary>
    public bool ReadMessageType(int lastMsgType, out int msgType)
    {
        msgType = 0;
        if (HasFailed || _offset >= _readEnd)
            return false;
        if (ReadBool())
        {
            msgType = lastMsgType;
            return true;
        }
        int bits = Settings.MaxMsgTypesCountBitsNumber;
        if (_offset + bits >= _readEnd)
            return false;
        msgType = ReadInt(bits);
        return true;
    }

    // Time

    public bool WriteGameTime(int time)
    {
        int tick = Settings.DefaultMsInFixedUpdate;
        if (time % tick != 0)
            Logger.LogError("Probably incorrect game time!");
        int ticks = time / tick;
        return WriteBool(ticks < 0) & WriteInt(Math.Abs(ticks), Settings.MaxGameTimeBitsNumber);
    }

    public int ReadGameTime()
    {
        bool isNegative = ReadBool();
        int time = ReadInt(Settings.MaxGameTimeBitsNumber) * Settings.DefaultMsInFixedUpdate;
        return isNegative ? -time : time;
    }

    // Floats, positions, rotations

    public bool WriteFloat(float value, int fracBits, int minValue, int maxValue)
    {
        int bits = fracBits + GetBitsCount(minValue, maxValue);
        uint most = Mask(bits);
        float range = maxValue - minValue;
        float v = float.IsNaN(value) ? minValue : Math.Clamp(value, minValue, maxValue);
        float code = MathF.Round((v - minValue) * most / range);
        // With 25 bits or more, the highest value would be rounded up to a power of two, and be sent as the lowest.
        return WriteInt((int)Math.Min((double)code, most), bits);
    }

    public float ReadFloat(int fracBits, int minValue, int maxValue)
    {
        int bits = fracBits + GetBitsCount(minValue, maxValue);
        float share = (float)ReadInt(bits) / Mask(bits);
        return Math.Clamp(share * (maxValue - minValue) + minValue, minValue, maxValue);
    }

    public bool WriteWorldLocation(Vector3 pos)
    {
        WorldBoundary min = Settings.MinWorldBoundary,
            max = Settings.MaxWorldBoundary;
        return WriteFloat(pos.X, 16, min.x, max.x)
            & WriteFloat(pos.Y, 16, min.y, max.y)
            & WriteFloat(pos.Z, 16, min.z, max.z);
    }

    public Vector3 ReadWorldLocation()
    {
        WorldBoundary min = Settings.MinWorldBoundary,
            max = Settings.MaxWorldBoundary;
        return new(ReadFloat(16, min.x, max.x), ReadFloat(16, min.y, max.y), ReadFloat(16, min.z, max.z));
    }

    public static Quaternion NormalizeQuaternion(Quaternion q)
    {
        float length = q.Length();
        return length > 0 && float.IsFinite(length)
            ? new(q.X / length, q.Y / length, q.Z / length, q.W / length)
            : Quaternion.Identity;
    }

    /// <summary>Writes the three smallest components. The receiver calculates the largest from them.</summary>
    public bool WriteQuaternion(Quaternion q, int bitsPerFraction)
    {
        q = NormalizeQuaternion(q);
        int largest = 0;
        for (int i = 1; i < 4; i++)
            if (MathF.Abs(q[i]) > MathF.Abs(q[largest]))
                largest = i;
        if (!WriteInt(largest, 0, 3))
            return false;
        if (q[largest] < 0)
            q = -q;
        for (int i = 0; i < 4; i++)
            if (i != largest && !WriteFloat(q[i] / Root2, bitsPerFraction, -1, 1))
                return false;
        return true;
    }

    public Quaternion ReadQuaternion(int bitsPerFraction)
    {
        int largest = ReadInt(0, 3);
        Quaternion q = default;
        float rest = 1;
        for (int i = 0; i < 4; i++)
        {
            if (i == largest)
                continue;
            q[i] = ReadFloat(bitsPerFraction, -1, 1) * Root2;
            rest -= q[i] * q[i];
        }
        q[largest] = MathF.Sqrt(Math.Max(0, rest));
        return q;
    }

    // Nested streams, strings

    public bool WriteStream(BinaryStream stream)
    {
        int bits = stream._offset;
        bool fitted = WriteInt(bits, Settings.MaxStreamSizeBitsNumber);
        for (int i = 0; bits > 0; i++, bits -= 32)
            fitted &= WriteInt((int)stream._uintBuffer[i], Math.Min(32, bits));
        return fitted;
    }

    /// <summary>Reads a nested stream, and sets its position to the start.</summary>
    public void ReadStream(BinaryStream stream)
    {
        int bits = ReadInt(Settings.MaxStreamSizeBitsNumber);
        stream.Reset();
        if (bits > stream._byteBufferSize * 8 || bits > _readEnd - _offset)
        {
            Fail();
            bits = 0;
        }
        stream._readEnd = bits;
        for (int i = 0; bits > 0; i++, bits -= 32)
            stream._uintBuffer[i] = (uint)ReadInt(Math.Min(32, bits));
    }

    public bool WriteString(string? value, int maxBytes)
    {
        int bytes = Math.Min(2 * (value?.Length ?? 0), maxBytes);
        bool fitted = WriteInt(bytes, 0, maxBytes);
        for (int i = 0; i < bytes; i++)
            fitted &= WriteInt(value![i / 2] >> (i % 2 * 8), 8);
        return fitted;
    }

    public string ReadString(int maxBytes)
    {
        int bytes = ReadInt(0, maxBytes);
        if (bytes % 2 != 0 || bytes > MaxStringBytes || bytes * 8 > _readEnd - _offset)
            Fail();
        if (HasFailed || bytes == 0)
            return "";
        Span<char> text = stackalloc char[bytes / 2];
        for (int i = 0; i < text.Length; i++)
            text[i] = (char)(ReadInt(8) | ReadInt(8) << 8);
        return new(text);
    }

    public bool WriteGuid(string? guid) => WriteString(guid, 128);

    public string ReadGuid() => ReadString(128);

    private static uint Mask(int bits) => bits >= 32 ? uint.MaxValue : (1u << bits) - 1;
}

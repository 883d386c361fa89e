using System.Runtime.CompilerServices;
using System.Text;
using Game;

namespace KNet;

/// <summary>
/// Processes the fields that a record lists: writes them to a stream, reads them, or stores their values to compare
/// them with another record or copy them into it. Instances are pooled, and only used by the main thread.
/// </summary>
public sealed class Fields : IDisposable
{
    private enum Pass
    {
        Write,
        Read,
        Keep,
        Compare,
        Put,
        Name,
    }

    private static readonly Stack<Fields> Free = new();

    private Pass _pass;
    private BinaryStream _stream = null!;
    private int[] _numbers = new int[64];
    private object?[] _objects = new object?[16];
    private int _numbersKept,
        _objectsKept,
        _number,
        _object,
        _part;
    private bool _hasFitted,
        _isDifferent,
        _isCreated;
    private bool[]? _isSynced,
        _isChanged;
    private readonly StringBuilder _text = new();

    private Fields() { }

    private static Fields Take(Pass pass, BinaryStream? stream = null)
    {
        Fields f = Free.Count > 0 ? Free.Pop() : new();
        f._pass = pass;
        f._stream = stream!;
        f._numbersKept = f._objectsKept = f._number = f._object = f._part = 0;
        f._hasFitted = true;
        f._isDifferent = f._isCreated = false;
        f._isSynced = f._isChanged = null;
        return f;
    }

    public void Dispose()
    {
        Array.Clear(_objects, 0, _objectsKept);
        _text.Clear();
        Free.Push(this);
    }

    internal static Fields ToWrite(BinaryStream stream) => Take(Pass.Write, stream);

    /// <summary>Parts that the receiver has confirmed are written as one bit.</summary>
    internal static Fields ToWrite(BinaryStream stream, bool isCreated, bool[]? isSynced)
    {
        Fields f = Take(Pass.Write, stream);
        f._isCreated = isCreated;
        f._isSynced = isSynced;
        return f;
    }

    /// <param name="hasReference">
    /// Whether the record contains the previous state, from which unchanged parts are taken.
    /// </param>
    internal static Fields ToRead(BinaryStream stream, bool hasReference = false)
    {
        Fields f = Take(Pass.Read, stream);
        f._isCreated = hasReference;
        return f;
    }

    internal static Fields ToKeep() => Take(Pass.Keep);

    internal static Fields ToName() => Take(Pass.Name);

    /// <summary>Compares the next listed record with the stored values, and marks the parts that differ.</summary>
    internal void ThenCompare(bool[]? isChanged = null)
    {
        _pass = Pass.Compare;
        _isChanged = isChanged;
        Rewind();
    }

    /// <summary>
    /// Copies the stored values into the next listed record. With <paramref name="isChanged"/>, only copies changed
    /// parts.
    /// </summary>
    internal void ThenPut(bool[]? isChanged = null)
    {
        _pass = Pass.Put;
        _isChanged = isChanged;
        Rewind();
    }

    private void Rewind() => _number = _object = _part = 0;

    internal bool HasFitted => _hasFitted;

    internal bool IsDifferent => _isDifferent || _number != _numbersKept || _object != _objectsKept;

    internal string Text => _text.ToString();

    /// <summary>
    /// Whether the record's fields are being set. It must then adapt the length of its lists and update calculated
    /// fields.
    /// </summary>
    public bool Fills => _pass is Pass.Read or Pass.Put;

    public bool Reads => _pass == Pass.Read;

    public bool Writes => _pass == Pass.Write;

    /// <summary>For data with its own encoding.</summary>
    public BinaryStream Stream => _stream;

    /// <summary>
    /// Starts a part that is confirmed separately. Returns false if it is unchanged: its fields must then be skipped,
    /// and the receiver keeps their values.
    /// </summary>
    public bool Part(int index, bool isAlwaysSent = false)
    {
        _part = index;
        if (isAlwaysSent)
            return true;
        switch (_pass)
        {
            case Pass.Write:
                bool isUnchanged = _isCreated && _isSynced![index];
                _hasFitted &= _stream.WriteBool(isUnchanged);
                return !isUnchanged;
            case Pass.Read:
                if (!_stream.ReadBool())
                    return true;
                if (!_isCreated)
                    _stream.Fail();
                return false;
            default:
                return true;
        }
    }

    public bool Bool(ref bool value, [CallerArgumentExpression(nameof(value))] string name = "")
    {
        if (_pass == Pass.Write)
            _hasFitted &= _stream.WriteBool(value);
        else if (_pass == Pass.Read)
            value = _stream.ReadBool();
        else
            value = Number(value ? 1 : 0, name, true) != 0;
        return value;
    }

    /// <param name="counts">Whether the record must be sent if only this field has changed.</param>
    public int Int(
        ref int value,
        int min,
        int max,
        bool counts = true,
        [CallerArgumentExpression(nameof(value))] string name = ""
    )
    {
        if (_pass == Pass.Write)
            _hasFitted &= _stream.WriteInt(value, min, max);
        else if (_pass == Pass.Read)
            value = _stream.ReadInt(min, max);
        else
            value = Number(value, name, counts);
        return value;
    }

    /// <summary>Sends only the lowest <paramref name="bitsCount"/> bits.</summary>
    public void Bits(ref int value, int bitsCount, [CallerArgumentExpression(nameof(value))] string name = "")
    {
        if (_pass == Pass.Write)
            _hasFitted &= _stream.WriteInt(value, bitsCount);
        else if (_pass == Pass.Read)
            value = _stream.ReadInt(bitsCount);
        else
            value = Number(value, name, true);
    }

    /// <summary>A stream inside the stream. It isn't compared or copied.</summary>
    public void Nested(BinaryStream stream)
    {
        if (_pass == Pass.Write)
            _hasFitted &= _stream.WriteStream(stream);
        else if (_pass == Pass.Read)
            _stream.ReadStream(stream);
    }

    /// <summary>An enumeration with 32-bit values, which is sent as a number.</summary>
    public void Enum<T>(
        ref T value,
        int min,
        int max,
        [CallerArgumentExpression(nameof(value))] string name = ""
    )
        where T : unmanaged, Enum => Int(ref Unsafe.As<T, int>(ref value), min, max, true, name);

    /// <summary>An enumeration that is sent by name.</summary>
    public void EnumName<T>(
        ref T value,
        int maxBytes,
        [CallerArgumentExpression(nameof(value))] string name = ""
    )
        where T : unmanaged, Enum
    {
        if (_pass == Pass.Write)
            _hasFitted &= _stream.WriteString(value.ToString(), maxBytes);
        else if (_pass != Pass.Read)
            value = Unsafe.BitCast<int, T>(Number(Unsafe.BitCast<T, int>(value), name, true));
        else if (_stream.ReadString(maxBytes) is var text && System.Enum.IsDefined(typeof(T), text))
            value = System.Enum.Parse<T>(text);
        else
            _stream.Fail();
    }

    /// <summary>An id of a catalogue. The number of bits depends on the number of ids.</summary>
    public void Id<T>(ref T id, [CallerArgumentExpression(nameof(id))] string name = "")
        where T : struct, IId
    {
        if (_pass == Pass.Write)
            _hasFitted &= _stream.WriteEnum(id.value, IdAttribute.Of<T>().List!);
        else if (_pass == Pass.Read)
            id.value = _stream.ReadEnum(IdAttribute.Of<T>().List!);
        else
            id.value = Number(id.value, name, true);
    }

    /// <summary>A battle time in milliseconds.</summary>
    public void Time(
        ref int value,
        bool counts = true,
        [CallerArgumentExpression(nameof(value))] string name = ""
    )
    {
        if (_pass == Pass.Write)
            _hasFitted &= _stream.WriteGameTime(value);
        else if (_pass == Pass.Read)
            value = _stream.ReadGameTime();
        else
            value = Number(value, name, counts);
    }

    /// <param name="precision">Changes up to this size aren't sent.</param>
    public void Float(
        ref float value,
        int fracBits,
        int min,
        int max,
        float precision = 0,
        [CallerArgumentExpression(nameof(value))] string name = ""
    )
    {
        if (_pass == Pass.Write)
            _hasFitted &= _stream.WriteFloat(value, fracBits, min, max);
        else if (_pass == Pass.Read)
            value = _stream.ReadFloat(fracBits, min, max);
        else
            value = Number(value, name, precision);
    }

    /// <summary>A position in the level.</summary>
    public void Location(
        ref Vector3 value,
        float precision = 0,
        [CallerArgumentExpression(nameof(value))] string name = ""
    )
    {
        if (_pass == Pass.Write)
            _hasFitted &= _stream.WriteWorldLocation(value);
        else if (_pass == Pass.Read)
            value = _stream.ReadWorldLocation();
        else
            value = new(
                Number(value.X, name, precision),
                Number(value.Y, "", precision),
                Number(value.Z, "", precision)
            );
    }

    /// <param name="precision">In degrees.</param>
    public void Rotation(
        ref Quaternion value,
        int bitsPerFraction,
        float precision = 0,
        [CallerArgumentExpression(nameof(value))] string name = ""
    )
    {
        if (_pass == Pass.Write)
            _hasFitted &= _stream.WriteQuaternion(value, bitsPerFraction);
        else if (_pass == Pass.Read)
            value = _stream.ReadQuaternion(bitsPerFraction);
        else if (_pass == Pass.Compare)
        {
            Quaternion kept = new(Next(), Next(), Next(), Next());
            if (!float.IsInfinity(precision) && Angle(kept, value) > precision)
                Differs();
        }
        else
            value = new(
                Number(value.X, name, 0),
                Number(value.Y, "", 0),
                Number(value.Z, "", 0),
                Number(value.W, "", 0)
            );
    }

    public void String(
        ref string value,
        int maxBytes,
        [CallerArgumentExpression(nameof(value))] string name = ""
    )
    {
        if (_pass == Pass.Write)
            _hasFitted &= _stream.WriteString(value, maxBytes);
        else if (_pass == Pass.Read)
            value = _stream.ReadString(maxBytes);
        else
            value = (string)Reference(value, name)!;
    }

    /// <summary>The id of a replicated object.</summary>
    public void ObjectId(ref int id, [CallerArgumentExpression(nameof(id))] string name = "")
    {
        if (_pass == Pass.Write)
            _hasFitted &= _stream.WriteObjectId(id);
        else if (_pass == Pass.Read)
            id = _stream.ReadObjectId();
        else
            id = Number(id, name, true);
    }

    /// <summary>
    /// A replicated object or null, sent by id. The receiver gets null if it has no object with this id.
    /// </summary>
    public void Object<T>(ref T? value, [CallerArgumentExpression(nameof(value))] string name = "")
        where T : class
    {
        if (_pass == Pass.Write)
            _hasFitted &= _stream.WriteObjectId(NetworkIdentity.IdOf(value as Component));
        else if (_pass == Pass.Read)
            value = NetworkEnviroment.World.GetObject<T>(_stream.ReadObjectId());
        else
            value = (T?)Reference(value, name);
    }

    /// <summary>Like <see cref="Object{T}"/>, but null is sent as a single bit.</summary>
    public bool OptionalObject<T>(ref T? value, [CallerArgumentExpression(nameof(value))] string name = "")
        where T : class
    {
        bool isThere = value is not EngineObject o ? value != null : o.Exists();
        if (Bool(ref isThere, ""))
            Object(ref value, name);
        else if (Fills)
            value = null;
        return isThere;
    }

    /// <summary>Compared and copied, but not sent.</summary>
    public void Local<T>(ref T? value, [CallerArgumentExpression(nameof(value))] string name = "")
        where T : class
    {
        if (_pass is not (Pass.Write or Pass.Read))
            value = (T?)Reference(value, name);
    }

    private int Number(int value, string name, bool counts)
    {
        switch (_pass)
        {
            case Pass.Keep:
                Keep(value);
                break;
            case Pass.Compare:
                if (_number >= _numbersKept || _numbers[_number++] != value && counts)
                    Differs();
                break;
            case Pass.Put when _number < _numbersKept:
                int kept = _numbers[_number++];
                return IsPut ? kept : value;
            case Pass.Name when name != "":
                _text.Append(name).Append('=').Append(value).Append(' ');
                break;
        }
        return value;
    }

    private float Number(float value, string name, float precision)
    {
        switch (_pass)
        {
            case Pass.Keep:
                Keep(BitConverter.SingleToInt32Bits(value));
                break;
            case Pass.Compare:
                if (_number >= _numbersKept || MathF.Abs(Next() - value) > precision)
                    Differs();
                break;
            case Pass.Put when _number < _numbersKept:
                float kept = Next();
                return IsPut ? kept : value;
            case Pass.Name:
                if (name != "")
                    _text.Append(name).Append('=');
                _text.Append(value).Append(' ');
                break;
        }
        return value;
    }

    private object? Reference(object? value, string name)
    {
        switch (_pass)
        {
            case Pass.Keep:
                if (_objectsKept == _objects.Length)
                    Array.Resize(ref _objects, 2 * _objects.Length);
                _objects[_objectsKept++] = value;
                break;
            case Pass.Compare:
                if (_object >= _objectsKept || !Equals(_objects[_object++], value))
                    Differs();
                break;
            case Pass.Put when _object < _objectsKept:
                object? kept = _objects[_object++];
                return IsPut ? kept : value;
            case Pass.Name:
                _text.Append(name).Append('=').Append(value ?? "none").Append(' ');
                break;
        }
        return value;
    }

    private void Keep(int bits)
    {
        if (_numbersKept == _numbers.Length)
            Array.Resize(ref _numbers, 2 * _numbers.Length);
        _numbers[_numbersKept++] = bits;
    }

    private float Next() => _number < _numbersKept ? BitConverter.Int32BitsToSingle(_numbers[_number++]) : 0;

    private bool IsPut => _isChanged == null || _isChanged[_part];

    private void Differs()
    {
        _isDifferent = true;
        if (_isChanged != null)
            _isChanged[_part] = true;
    }

    // Calculated from the length of the difference, because the cosine is not precise enough for small angles.
    private static float Angle(Quaternion a, Quaternion b)
    {
        if (Quaternion.Dot(a, b) < 0)
            b = -b;
        return 4 * Trig.Asin(MathF.Min(1, (a - b).Length() / 2)) * (180 / MathF.PI);
    }
}

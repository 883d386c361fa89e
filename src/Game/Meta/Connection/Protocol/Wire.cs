/*
 * Moves numbers, strings, enums, ids, records and lists between ref arguments and a byte stream.
 * The constructor fixes the direction, and the methods then either assign their argument from the
 * reader or write it. Records are handled by calling their List with this same Wire, so nested
 * data shares one stream position. No field names or type tags are sent, so both sides must make
 * the same calls in the same order.
 */
using System.Text;

namespace Game.Meta;

/// <summary>
/// Serializes the fields of a message in either direction, so that writer and reader cannot differ. Little endian;
/// lists and strings are prefixed with a 16-bit length. Reading beyond the end throws.
/// </summary>
public sealed class Wire
{
    /// <summary>
    /// Invalid UTF-8 decodes to replacement characters instead of throwing.
    /// </summary>
    private static readonly UTF8Encoding Text = new(false);

    /// <summary>
    /// Each constructor sets one of the two and leaves the other null; that choice is the
    /// direction.
    /// </summary>
    private readonly BinaryReader? _reader;
    private readonly BinaryWriter? _writer;

    public Wire(byte[] from) => _reader = new(new MemoryStream(from));

    /// <summary>
    /// The stream stays with the caller; nothing here closes it.
    /// </summary>
    public Wire(Stream into) => _writer = new(into);

    public bool Reads => _reader != null;

    /// <summary>
    /// Bytes not read yet. Call it only when reading, as it needs the reader.
    /// </summary>
    private int Left => (int)(_reader!.BaseStream.Length - _reader.BaseStream.Position);

    /// <summary>
    /// The value must lie within 0 to 255 to come back unchanged.
    /// </summary>
    public void U8(ref int value)
    {
        if (_reader != null)
            value = _reader.ReadByte();
        else
            _writer!.Write((byte)value);
    }

    /// <summary>
    /// The value must lie within 0 to 65535 to come back unchanged.
    /// </summary>
    public void U16(ref int value)
    {
        if (_reader != null)
            value = _reader.ReadUInt16();
        else
            _writer!.Write((ushort)value);
    }

    /// <summary>
    /// Signed: all 32 bits are kept, so negative numbers survive. Use the uint overload for larger
    /// positive ones.
    /// </summary>
    public void U32(ref int value)
    {
        if (_reader != null)
            value = _reader.ReadInt32();
        else
            _writer!.Write(value);
    }

    public void U32(ref uint value)
    {
        if (_reader != null)
            value = _reader.ReadUInt32();
        else
            _writer!.Write(value);
    }

    public void U64(ref long value)
    {
        if (_reader != null)
            value = _reader.ReadInt64();
        else
            _writer!.Write(value);
    }

    /// <summary>
    /// Writes 1 or 0, but reads any byte other than 0 as true.
    /// </summary>
    public void Bool(ref bool value)
    {
        if (_reader != null)
            value = _reader.ReadByte() != 0;
        else
            _writer!.Write(value);
    }

    public void Str(ref string value)
    {
        if (_reader != null)
        {
            int length = _reader.ReadInt16();
            if (length < 0)
                throw new InvalidDataException($"Invalid string: {length} bytes");
            value = Text.GetString(_reader.ReadBytes(Math.Min(length, Left)));
            return;
        }
        // Null is written like an empty string and so comes back as "".
        byte[] bytes = Text.GetBytes(value ?? "");
        if (bytes.Length > ushort.MaxValue)
            throw new InvalidDataException($"The string is too long: {bytes.Length} bytes");
        _writer!.Write((ushort)bytes.Length);
        _writer.Write(bytes);
    }

    /// <summary>Raw bytes with a 32-bit length prefix. Reads at most the rest of the message.</summary>
    public void Bytes(ref byte[] value)
    {
        // Needs a non-null array even when reading, where the prefix then replaces this length.
        int length = value.Length;
        U32(ref length);
        if (_reader != null)
            value = _reader.ReadBytes((int)Math.Min((uint)length, (uint)Left));
        else
            _writer!.Write(value);
    }

    /// <summary>Unknown values are preserved.</summary>
    public void Enum<T>(ref T value)
        where T : struct, System.Enum
    {
        // Enums travel as one byte, so members must lie within 0 to 255. When reading, this first
        // number is overwritten.
        int number = Convert.ToInt32(value);
        U8(ref number);
        if (_reader != null)
            value = (T)System.Enum.ToObject(typeof(T), number);
    }

    public void Id<T>(ref T id)
        where T : struct, IId
    {
        // An interface property cannot be passed by ref, so the number goes through a local. When
        // writing, the same number is set back.
        int value = id.value;
        U16(ref value);
        id.value = value;
    }

    public void Record<T>(ref T record)
        where T : IWired, new()
    {
        // A new object ensures that fields which List skips, such as a mission's
        // completionTimeout, hold their defaults and not old values.
        if (_reader != null)
            record = new();
        record.List(this);
    }

    /// <summary>A flag, followed by the record if it is not null.</summary>
    public void Optional<T>(ref T? record)
        where T : class, IWired, new()
    {
        // When reading, the received flag replaces this value.
        bool isThere = record != null;
        Bool(ref isThere);
        if (!isThere)
        {
            record = null;
            return;
        }
        // When writing, the record is not null here. When reading, this satisfies the non-null
        // parameter of Record, which then creates its own object.
        record ??= new();
        Record(ref record);
    }

    /// <summary>
    /// Takes the item by ref, so that reading can replace the array element itself.
    /// </summary>
    public delegate void Item<T>(ref T item);

    /// <param name="list">Replaced when reading.</param>
    /// <param name="item">Serializes one item, which takes at least one byte.</param>
    public void Items<T>(ref T[] list, Item<T> item)
    {
        // The list must not be null in either direction; an empty one takes just the two bytes of
        // its count.
        int count = list.Length;
        if (_writer != null && count > ushort.MaxValue)
            throw new InvalidDataException($"The list is too long: {count} items");
        U16(ref count);
        if (_reader != null)
        {
            // Checked before allocating: as an item takes at least one byte, 500 items cannot fit
            // in 120 bytes.
            if (count > Left)
                throw new InvalidDataException($"Invalid list: {count} items in {Left} bytes");
            list = new T[count];
        }
        // When reading, this runs over the new array, whose elements still hold their default
        // values.
        for (int i = 0; i < list.Length; i++)
            item(ref list[i]);
    }

    public void Records<T>(ref T[] list)
        where T : IWired, new() => Items(ref list, (ref T item) => Record(ref item));

    public void U16s(ref int[] list) => Items(ref list, (ref int item) => U16(ref item));

    public void U32s(ref int[] list) => Items(ref list, (ref int item) => U32(ref item));

    public void Strs(ref string[] list) => Items(ref list, (ref string item) => Str(ref item));

    /// <summary>
    /// Calls List on the elements directly, without Record creating a new one first.
    /// </summary>
    public void Rewards(ref KitItemsListData.Reward[] rewards) =>
        Items(ref rewards, (ref KitItemsListData.Reward reward) => reward.List(this));

    /// <summary>Like <see cref="Rewards"/>, but only keeps those that are shown to the player.</summary>
    public void ShownRewards(ref KitItemsListData.Reward[] rewards)
    {
        // All rewards must be read before filtering, or the position would be wrong for the fields
        // that follow. When writing, the list goes out unfiltered.
        Rewards(ref rewards);
        if (Reads)
            rewards = RewardsList.PostProcessRewards(rewards);
    }
}

using System.Numerics;
using KNet;

namespace Game.Tests.KNet;

[Collection("App")]
public class BinaryStreamTests
{
    private readonly BinaryStream _stream = new(new byte[64]);

    private string Bits(int from = 0) =>
        string.Concat(
            Enumerable.Range(from, _stream.Offset - from).Select(i => _stream.GetBit(i) ? '1' : '0')
        );

    [Fact]
    public void A_field_across_words_puts_its_upper_part_first()
    {
        _stream.WriteInt(0, 30);
        _stream.WriteInt(0b1011, 4);
        Assert.Equal("0111", Bits(30));
        _stream.WriteInt(-559038737, 32);
        _stream.Reset();
        _stream.ReadInt(30);
        Assert.Equal(0b1011, _stream.ReadInt(4));
        Assert.Equal(-559038737, _stream.ReadInt(32));
    }

    [Theory]
    [InlineData(70, 0, 64, 7, 64)]
    [InlineData(-5, 0, 3, 2, 0)]
    [InlineData(9, 7, 7, 0, 7)]
    [InlineData(-1, -1, 300, 9, -1)]
    [InlineData(int.MaxValue, 0, int.MaxValue, 31, int.MaxValue)]
    public void Integers_take_the_bits_of_their_range(int value, int min, int max, int bits, int arrives)
    {
        Assert.True(_stream.WriteInt(value, min, max));
        Assert.Equal(bits, _stream.Offset);
        _stream.Reset();
        Assert.Equal(arrives, _stream.ReadInt(min, max));
    }

    [Fact]
    public void A_field_fits_whole_or_not_at_all()
    {
        BinaryStream small = new(new byte[5]);
        Assert.True(small.WriteInt(1, 31));
        Assert.False(small.WriteInt(1, 10));
        Assert.Equal(31, small.Offset);
        Assert.True(small.WriteInt(0x155, 9));
        Assert.False(small.WriteBool(true));
    }

    [Theory]
    [InlineData(20, 15)]
    [InlineData(-30, -30)]
    [InlineData(600000, 600000)]
    public void Times_travel_as_ticks(int time, int arrives)
    {
        _stream.WriteGameTime(time);
        Assert.Equal(17, _stream.Offset);
        _stream.Reset();
        Assert.Equal(arrives, _stream.ReadGameTime());
    }

    [Theory]
    [InlineData(0.5f, 1, 0, 1, 2f / 3)]
    [InlineData(90, 6, 0, 360, 90.00275f)]
    [InlineData(0.5f, 6, -1, 1, 0.4980392f)]
    [InlineData(1000, 6, -300, 300, 300)]
    [InlineData(1000, 16, -300, 300, 300)]
    [InlineData(float.NaN, 6, -300, 300, -300)]
    public void Floats_travel_as_steps_of_their_range(float value, int bits, int min, int max, float arrives)
    {
        _stream.WriteFloat(value, bits, min, max);
        _stream.Reset();
        Assert.Equal(arrives, _stream.ReadFloat(bits, min, max), 0.00002f);
    }

    [Fact]
    public void Places_rotations_and_texts_survive()
    {
        Quaternion turn = Quaternion.Normalize(new(-0.5f, 0.1f, 0.3f, -0.5f));
        _stream.WriteWorldLocation(new(-12.5f, 3, 299));
        _stream.WriteQuaternion(turn, 9);
        _stream.WriteQuaternion(default, 9);
        _stream.WriteString("Größe", 60);
        _stream.WriteString(null, 60);
        _stream.WriteString(new('x', 100), 20);
        _stream.Reset();
        Assert.True(Vector3.Distance(new(-12.5f, 3, 299), _stream.ReadWorldLocation()) < 0.001f);
        Assert.True(MathF.Abs(Quaternion.Dot(turn, _stream.ReadQuaternion(9))) > 0.99999f);
        Assert.True(_stream.ReadQuaternion(9).W > 0.9999f);
        Assert.Equal("Größe", _stream.ReadString(60));
        Assert.Equal("", _stream.ReadString(60));
        Assert.Equal(new('x', 10), _stream.ReadString(20));
        Assert.False(_stream.HasFailed);
    }

    [Fact]
    public void A_nested_stream_ends_where_its_data_ends()
    {
        BinaryStream inner = new(new byte[16]);
        inner.WriteInt(1234567, 21);
        inner.WriteInt(-1, 32);
        _stream.WriteBool(true);
        _stream.WriteStream(inner);
        _stream.Reset();
        _stream.ReadBool();
        BinaryStream read = new(new byte[16]);
        _stream.ReadStream(read);
        Assert.Equal((1234567, -1), (read.ReadInt(21), read.ReadInt(32)));
        Assert.False(read.HasFailed);
        read.ReadBool();
        Assert.True(read.HasFailed);
    }

    [Fact]
    public void The_end_of_the_data_is_no_message()
    {
        _stream.WriteMessageType(36, -1);
        _stream.WriteMessageType(36, 36);
        Assert.Equal(10, _stream.Offset);
        BinaryStream exact = new(_stream.Buffer, 2);
        Assert.True(exact.ReadMessageType(-1, out int type));
        Assert.Equal(36, type);
        Assert.True(exact.ReadMessageType(type, out type));
        Assert.Equal(36, type);
        Assert.False(exact.ReadMessageType(type, out type));
        Assert.Equal(0, type);
        Assert.False(exact.HasFailed);
    }

    [Fact]
    public void Any_bytes_can_be_read()
    {
        Random random = new(1);
        byte[] bytes = new byte[40];
        BinaryStream inner = new(new byte[8]);
        for (int round = 0; round < 20000; round++)
        {
            random.NextBytes(bytes);
            _stream.Init(bytes, random.Next(bytes.Length + 1));
            while (!_stream.HasFailed && _stream.ReadMessageType(7, out int type))
                switch (type % 8)
                {
                    case 0:
                        Assert.InRange(_stream.ReadInt(0, 82), 0, 82);
                        break;
                    case 1:
                        Assert.InRange(_stream.ReadString(60).Length, 0, 30);
                        break;
                    case 2:
                        Assert.True(float.IsFinite(_stream.ReadQuaternion(8).W));
                        break;
                    case 3:
                        _stream.ReadStream(inner);
                        inner.ReadString(20);
                        break;
                    case 4:
                        Assert.InRange(_stream.ReadWorldLocation().X, -300, 300);
                        break;
                    case 5:
                        _stream.ReadGameTime();
                        break;
                    default:
                        _stream.ReadInt(random.Next(33));
                        break;
                }
        }
    }
}

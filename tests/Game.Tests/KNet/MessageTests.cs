using KNet;

namespace Game.Tests.KNet;

[Collection("App")]
public class MessageTests
{
    private sealed class Note() : AbstractMessage(120)
    {
        public int number;
        public string text = "";
        public bool hasText;

        public override void List(Fields f)
        {
            f.Int(ref number, 0, 100);
            if (f.Bool(ref hasText))
                f.String(ref text, 20);
        }
    }

    private static Note Take() => AbstractMessage.GetMessage<Note>(120);

    [Fact]
    public void Pools_grow_and_take_back()
    {
        Note first = Take();
        (int free, int used) = AbstractMessage.Count(120);
        List<Note> notes = [.. Enumerable.Range(0, free + 1).Select(_ => Take())];
        Assert.Equal(2 * (free + used), free + used + AbstractMessage.Count(120).Free + 1);
        Assert.Equal(notes.Count, notes.Distinct().Count());
        first.Release();
        first.Release();
        Assert.Equal(notes.Count + used - 1, AbstractMessage.Count(120).InUse);
        AbstractMessage.ReleasePools();
        Assert.Equal(0, AbstractMessage.Count(120).InUse);
    }

    [Fact]
    public void Who_kept_a_message_too_long_cannot_take_it_from_others()
    {
        Note note = Take();
        Held<Note> held = new(note);
        AbstractMessage.ReleasePools();
        Note again = Take();
        Assert.Same(note, again);
        Assert.Null(held.Message);
        held.Release();
        Assert.NotSame(again, Take());
        AbstractMessage.ReleasePools();
    }

    [Fact]
    public void One_list_writes_reads_copies_compares_and_names()
    {
        Note note =
                new()
                {
                    number = 70,
                    hasText = true,
                    text = "Hello",
                },
            other = new();
        Assert.True(note.IsDifferent(other));
        other.Copy(note);
        Assert.False(note.IsDifferent(other));
        Assert.Equal("number=70 hasText=1 text=Hello ", other.Describe());

        BinaryStream stream = new(new byte[32]);
        Assert.True(note.Serialize(stream, -1));
        stream.Reset();
        stream.ReadMessageType(-1, out int type);
        Note read = AbstractMessage.Deserialize<Note>(stream, type, 15);
        Assert.Equal((70, "Hello", 15), (read.number, read.text, read.time));
        read.Release();
    }

    [Fact]
    public void What_does_not_fit_leaves_nothing()
    {
        BinaryStream stream = new(new byte[8]);
        stream.WriteInt(5, 7);
        Assert.False(new Note { hasText = true, text = "too long" }.Serialize(stream, -1));
        Assert.Equal(7, stream.Offset);
    }

    [Fact]
    public void A_packet_is_these_bytes()
    {
        BinaryStream stream = new(new byte[16]);
        new PacketHeader(5, 45).Write(stream);
        new PacketConfirmationMessage { packetId = 2, packetTime = 30 }.Serialize(stream, -1);
        stream.WriteMessageType(MessageType.None, -1);
        Assert.Equal(66, stream.Offset);
        Assert.Equal("050300040404000000", Convert.ToHexString(stream.Buffer, 0, 9));
    }
}

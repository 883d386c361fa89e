/*
 * Fixes the exact output of the text and data tools: hashes, times, right-to-left markup, enum
 * names in JSON and numeric ids. Much of it is read back from stored or exchanged data, so a
 * changed result here can break the reading of existing values. The tests are independent of one
 * another and call the helpers directly.
 */
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;
using Utils;

namespace Game.Tests.Foundation;

public class ToolTests : GameTest
{
    [Fact]
    public void Hashes_are_the_published_ones()
    {
        Assert.Equal(14695981039346656037, FNVHashInline.CalculateFromString(""));
        Assert.Equal(15626587013303479755, FNVHashInline.CalculateFromString("abc"));
        Assert.Equal("BF9CF968", Reversed(new FNV1aHash32(), "foobar"));
        Assert.Equal("85944171F73967E8", Reversed(new FNV1aHash64(), "foobar"));
        Assert.Equal("31F0B262", Reversed(new FNV1Hash32(), "foobar"));
        Assert.Equal("340D8765A4DDA9C2", Reversed(new FNV1Hash64(), "foobar"));

        // ComputeHash gives the lowest byte first; turning the bytes round yields the usual
        // notation with the highest byte in front.
        static string Reversed(HashAlgorithm hash, string text) =>
            Convert.ToHexString([.. hash.ComputeHash(Encoding.ASCII.GetBytes(text)).Reverse()]);
    }

    /// <summary>
    /// Less than a minute still counts as one. 90000 s are 25 hours, hence 1 d 1 h, and a second
    /// unit of zero is kept. The formatter separates with no-break spaces, which are replaced for
    /// the comparison.
    /// </summary>
    [Theory]
    [InlineData(0, "1 min")]
    [InlineData(59, "1 min")]
    [InlineData(3600, "1 h 0 min")]
    [InlineData(90000, "1 d 1 h")]
    [InlineData(31536005, "1 y 0 d")]
    public void Remaining_time_names_the_two_largest_units(long seconds, string expected) =>
        Assert.Equal(expected, TimeFormatter.Format(seconds).Replace('\u00A0', ' '));

    [Fact]
    public void Dates_travel_as_seconds()
    {
        // The text is read as day first and in UTC: the value lies 60 s before the start of 2021.
        Assert.Equal(1609459140, UnixTime.FromString("31/12/2020 23:59"));
        // A text in another format does not throw but gives the largest int, a moment far in the
        // future.
        Assert.Equal(int.MaxValue, UnixTime.FromString("2020-12-31"));
        Assert.Equal("01/01/1970 00:00", UnixTime.ToString(0));
        // Minutes do not roll over into hours: 3725 = 62 * 60 + 5.
        Assert.Equal("62:05", TimeFormatter.FormatMinutesAndSeconds(3725));
    }

    [Fact]
    public void Right_to_left_texts_keep_their_tags_paired()
    {
        ExpectError("Failed to flip tags");
        // The runs of text between the tags change places, and each pair is turned so that its
        // opening tag comes first again. Letters within a run stay in order, as the untouched
        // "plain" shows.
        Assert.Equal("C<b>B</b>A", ArabicStringsFixer.FixArabic("A<b>B</b>C"));
        Assert.Equal(
            "D<color=red>C<b>B</b></color>A",
            ArabicStringsFixer.FixArabic("A<color=red><b>B</b>C</color>D")
        );
        Assert.Equal("plain", ArabicStringsFixer.FixArabic("plain"));
        // A closing tag without an earlier opening one, or an opening tag left open, gives null,
        // so callers have to handle that.
        Assert.Null(ArabicStringsFixer.FixArabic("</b>A<b>"));
        Assert.Null(ArabicStringsFixer.FixArabic("A<b>"));
        // A colour that starts on the second line and ends on the first is split: each line gets a
        // complete pair of its own.
        Assert.Equal(
            "<color=red>end</color> rest\n<color=red>start</color>",
            ArabicStringsFixer.FixRichTextTags("end</color> rest\n<color=red>start")
        );
        Assert.True(ArabicStringsFixer.IsRtl("ab ع"));
        Assert.False(ArabicStringsFixer.IsRtl("ab 12"));
    }

    [JsonConverter(typeof(StringEnumLowercase))]
    private enum Side
    {
        GANG,
        SWAT,
        NONE = 255,
    }

    /// <summary>
    /// An underscore goes before a capital followed by a small letter, except at the start. In
    /// EveryVBlank the V is followed by B and so gets none, unlike in MathUtils.ToUnderscoreCase.
    /// </summary>
    [Theory]
    [InlineData("GANG", "gang")]
    [InlineData("HeroId", "hero_id")]
    [InlineData("EveryVBlank", "everyv_blank")]
    [InlineData("X", "x")]
    public void Members_travel_in_snake_case(string name, string expected) =>
        Assert.Equal(expected, StringEnumLowercase.CamelToSnake(name));

    [Fact]
    public void Members_are_read_in_whatever_case()
    {
        // Reading ignores case and underscores, although writing gives lowercase.
        Assert.All(new[] { "swat", "SWAT", "s_w_a_t" }, text =>
            Assert.Equal(Side.SWAT, JsonSerializer.Deserialize<Side>($"\"{text}\""))
        );
        Assert.Equal("\"none\"", JsonSerializer.Serialize(Side.NONE));
    }

    [Fact]
    public void Ids_are_numbers_that_know_their_names()
    {
        HeroId mira = new(53);
        Assert.Equal("Mira", mira.GetName());
        Assert.Equal("NONE", new HeroId(0).GetName());
        Assert.Null(new HeroId(1).GetName());
        Assert.Equal("Mira |> 53", AbstractEnum.GetElementNameByValue<HeroIdEnum>(53, true));
        // The lookup by name is case-sensitive and answers -1 for a miss; the lowercase map serves
        // names of unknown case.
        Assert.Equal(-1, AbstractEnum.GetElementValueByName<HeroIdEnum>("mira"));
        Assert.Equal(53, AbstractEnum.GetValuesMapLowercase<HeroIdEnum>()["mira"]);
        Assert.Equal(("NONE", 0), HeroId.GetValues()[0]);
        Assert.Equal("53", JsonSerializer.Serialize(mira));
        Assert.Equal(mira, JsonSerializer.Deserialize<HeroId>("53"));
        Assert.Equal(new HatSkinId(2), new HatSkinId(2));
    }

    /// <summary>
    /// With reuse, the lowest gap from 1 upwards is filled and the counter stays, so 1, 2, 4 gives
    /// 3. Without a gap, or without reuse, the counter's value is taken and the counter moves on by
    /// one.
    /// </summary>
    [Theory]
    [InlineData(true, new[] { 1, 2, 4 }, 5, 3, 5)]
    [InlineData(true, new[] { 1, 2, 3 }, 4, 4, 5)]
    [InlineData(false, new[] { 2 }, 7, 7, 8)]
    public void New_ids_take_the_next_free_value(bool reuse, int[] used, int count, int value, int countAfter)
    {
        FxIdEnum list = new() { reuseDeletedValues = reuse, countValue = count };
        list.elements.AddRange(used.Select(v => new AbstractEnum.Element(v, $"{v}")));
        Assert.Equal(value, list.CreateNewElement().value);
        Assert.Equal(countAfter, list.countValue);
    }
}

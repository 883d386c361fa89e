using System.IO.Compression;
using Engine;
using KNet;
using Language = Game.TextsManager.Language;

namespace Game.Tests.Startup;

public class PatchTests : GameTest
{
    private static DataUpdateManager.DataPatch Patch => DataUpdateManager.dataPatch;
    private static DataUpdateManager.LocalizationPatch French =>
        DataUpdateManager.localizationPatches[Language.French];

    /// <summary>The server's id of the patch: any string.</summary>
    private const string Id = "revision 12";

    private static byte[] Pack(params byte[] body)
    {
        MemoryStream packed = new();
        using (GZipStream gzip = new(packed, CompressionLevel.Fastest))
            gzip.Write(body);
        return packed.ToArray();
    }

    private static byte[] Unpack(byte[] patch)
    {
        MemoryStream body = new();
        new GZipStream(new MemoryStream(patch), CompressionMode.Decompress).CopyTo(body);
        return body.ToArray();
    }

    [Fact]
    public void Texts_travel_as_hash_and_length_and_letters()
    {
        // One entry: the hash of "abc" and two bytes of text.
        byte[] body = [1, 0, 0, 0, 0x62, 0x78, 0x01, 0, 2, 0xC3, 0xA9];
        byte[] patch = Pack(body);
        French.HandleNewVersion(Id, patch);
        Assert.Equal("é", TextsManager.GetText("abc", Language.French));
        Assert.Equal(Id, French.SavedSha1);
        Assert.True(File.Exists(Path.Combine(Data, "localization_French.bin")));
        Assert.Equal(
            VersionsConfig.gameVersion,
            Prefs.GetString("PREFS_GAME_VERSION_localization_French_20")
        );

        Restart();
        Assert.Equal("abc", TextsManager.GetText("abc", Language.French));
        French.TryApplySave();
        Assert.Equal("é", TextsManager.GetText("abc", Language.French));
    }

    [Fact]
    public void A_patch_changes_another_game_into_this_one()
    {
        HeroData hero = GameDataConfig.Instance.heroes[1];
        hero.upgrades[2].healthUiValue = 4321;
        GameDataConfig.Instance.weapons[0].upgrades[^1].softPrice = 77;
        GameConfig.Instance.censorships =
        [
            new() { language = Language.Malay, type = (CensorshipManager.ContentType)3 },
        ];
        AnnouncementsConfig.Instance.announcements =
        [
            new()
            {
                key = "k",
                header = "h",
                paragraphs = [new() { text = "p" }],
            },
        ];
        NetworkConfig.Instance.packetSize = 100000;
        byte[] patch = Patch.Create();

        Restart();
        Assert.True(Patch.ApplyPatch(patch));
        Assert.Equal(4321, GameDataConfig.Instance.heroes[1].upgrades[2].healthUiValue);
        Assert.Equal(77u, GameDataConfig.Instance.weapons[0].upgrades[^1].softPrice);
        Assert.Equal(Language.Malay, Assert.Single(GameConfig.Instance.censorships).language);
        Assert.Equal("p", Assert.Single(AnnouncementsConfig.Instance.announcements).paragraphs[0].text);
        Assert.Equal(NetworkConfig.MAX_PACKET_SIZE, NetworkConfig.Instance.packetSize);
    }

    /// <summary>Truncated, not compressed, or with a count or string length beyond the end of the data.</summary>
    [Fact]
    public void A_broken_patch_changes_nothing_and_is_asked_for_again()
    {
        ExpectError("Too many bytes");
        ExpectError("Error in applying patch");
        ExpectError("Unable to read beyond the end");
        ExpectError("elements in 4 bytes");
        ExpectError("unsupported compression method");
        int price = KitsConfig.Instance.kits[0].basePrice;
        KitsConfig.Instance.kits[0].basePrice = price + 1;
        byte[] whole = Patch.Create();
        KitsConfig.Instance.kits[0].basePrice = price;
        byte[] body = Unpack(whole);
        byte[] cut = Pack(body[..^1]);
        byte[] huge = Pack([0xFF, 0xFF, 0xFF, 0x7F, 0, 0, 0, 0]);
        byte[] endless = Pack([1, 0, 0, 0, 1, 2, 3, 4, 0xFF, 0xFF, 0xFF, 0xFF, 0xFF]);

        Patch.HandleNewVersion(Id, cut);
        French.HandleNewVersion(Id, huge);
        French.HandleNewVersion(Id, endless);
        French.HandleNewVersion(Id, [1, 2]);
        Assert.Equal(price, KitsConfig.Instance.kits[0].basePrice);
        Assert.Equal(VersionsConfig.Instance.patchSha1, Patch.SavedSha1);
        Assert.False(Patch.IsSaved || French.IsSaved);
        Assert.Equal(4, Logged.Count(entry => entry.Text.StartsWith("Error in applying patch")));

        Patch.HandleNewVersion(Id, whole);
        Assert.Equal(price + 1, KitsConfig.Instance.kits[0].basePrice);
        File.WriteAllBytes(Path.Combine(Data, "patch.bin"), cut);
        Restart();
        Patch.TryApplySave();
        Assert.Equal(price, KitsConfig.Instance.kits[0].basePrice);
        Assert.Equal(VersionsConfig.Instance.patchSha1, Patch.SavedSha1);
    }
}

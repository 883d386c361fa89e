using System.Numerics;
using Engine;
using Game.UI;

namespace Game.Tests;

/// <summary>The older screens as a developer opens them, clicked where their words stand.</summary>
public class OlderSamplesTests : GameTest
{
    private readonly TestDesktop _desktop = new();

    public static TheoryData<string> Names => [.. OlderSamples.Names];

    public override void Dispose()
    {
        Clan.Clear();
        ChatEngineManager.Service = null;
        base.Dispose();
    }

    private void Open(string name)
    {
        App.Start(
            new AppOptions
            {
                Seed = 1,
                Data = Data,
                Desktop = _desktop,
            }
        );
        OlderSamples.Begin(name);
        Run(1.5f);
    }

    private static IEnumerable<Text> Find(string words)
    {
        List<Text> texts = [];
        UIManager.Instance.UiCanvas.Object.GetAll(texts, Search.Below);
        return texts.Where(text =>
            text.IsEnabled
            && TextsManager.GetText(text.Value)!.Contains(words, StringComparison.OrdinalIgnoreCase)
        );
    }

    private static Vector2 Middle(Text text) => new(text.Object.Position.X, text.Object.Position.Y);

    private static bool IsOnTop(Text text) =>
        UiLayout.Hit(Middle(text))?.Object.GetAbove<Canvas>() == text.Object.GetAbove<Canvas>();

    private void Click(string words)
    {
        _desktop.Move(Middle(Find(words).First(IsOnTop)));
        _desktop.Press();
        Run(0.06f);
        _desktop.Release();
        Run(1);
    }

    private void Enter(string words)
    {
        _desktop.Type(words);
        _desktop.Press(Key.Return);
        Run(0.06f);
        _desktop.Release(Key.Return);
        Run(1);
    }

    private void AssertNoError() =>
        Assert.Empty(Logged.Where(entry => entry.Kind >= LogKind.Error).Select(entry => entry.Text));

    [Theory]
    [MemberData(nameof(Names))]
    public void Every_older_screen_opens_without_an_error(string name)
    {
        Open(name);
        AssertNoError();
    }

    [Fact]
    public void A_clan_is_founded_once_it_has_a_name_and_a_tag()
    {
        Open("ClanSettingsScreen");
        Click("Name of the clan");
        Enter("Tea Ladies");
        Click("Fine");
        Click("A few letters");
        Enter("TEA");
        Click("Fine");
        // From one open tile straight to the next.
        Click("Sign");
        Click("Who may join");
        Click("By invitation");
        Click("Found the clan");
        Click("Fine");
        Assert.Equal(("Tea Ladies", "TEA"), (Clan.ClanInfo!.name, Clan.ClanInfo.tag));
        AssertNoError();
    }

    [Fact]
    public void A_clan_buys_room_for_more_members()
    {
        Open("ClanShopScreen");
        int places = Clan.ClanInfo!.capacity;
        Click("1,000");
        Click("Fine");
        Assert.Equal(places + 5, Clan.ClanInfo.capacity);
        AssertNoError();
    }

    [Fact]
    public void Forbidden_symbols_dont_get_into_the_chat()
    {
        Open("ClanScreen.Chat");
        Click("Say something");
        Enter("<b>Mi/*<*/lk?");
        Assert.NotEmpty(Find("bMilk?"));
    }

    [Fact]
    public void A_film_that_isnt_there_leads_back()
    {
        Open("VideoPlayerScreen");
        Assert.Contains(Find("Equipment"), IsOnTop);
        Assert.Null(VideoPlayerScreen.Resolve("../../secret.mp4"));
    }
}

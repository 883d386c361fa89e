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

    private void Open(string name, IScreenKeyboard? keyboard = null)
    {
        App.Start(
            new AppOptions
            {
                Seed = 1,
                Data = Data,
                Desktop = _desktop,
                Android = Phone,
                ScreenKeyboard = keyboard,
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
    public void A_member_who_was_shown_the_door_is_not_offered_again()
    {
        Open("FoldoutActionListDialog");
        int members = Clan.ClanInfo!.members.Length;
        Click("Show the door");
        Click("Fine");
        Click("Fine");
        Assert.Equal(members - 1, Clan.ClanInfo.members.Length);
        Assert.DoesNotContain(Find("Show the door"), IsOnTop);
    }

    [Fact]
    public void An_ability_is_paid_once_and_its_card_lets_the_screen_go_again()
    {
        Open("GearScreen.Abilities");
        AbilityData ability = AbilitiesConfig.Instance.GetAbility(GameConfig.Instance.abilities[0].id)!;
        long coins = Account.Instance.SoftCurrency;
        Click(TextsManager.GetText(ability.name)!);
        Click("Fine");
        Run(1);
        Assert.True(Account.Instance.IsAbilityUnlocked(ability.id));
        Assert.Equal(coins - ability.softPrice, Account.Instance.SoftCurrency);
        Assert.False(UIManager.Instance.IsBusy);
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
    public void The_chat_gives_way_to_a_phones_keyboard()
    {
        Services.RecordedAndroid android = new();
        android.Answers["GetWindowVisibleDisplayFrameHeight"] = (int)_desktop.Size.Y / 2;
        Phone = android;
        Keyboard keyboard = new();
        Open("ClanScreen.Chat", keyboard);
        UiRect list = Find("Five minutes")
            .First()
            .Object.GetAbove<ChatComponent>()!
            .Object.Find("Talk")!
            .Get<UiRect>()!;
        float height = list.Rect.Height;
        Click("Say something");
        Assert.InRange(list.Rect.Height, 0.3f * height, 0.7f * height);

        (keyboard.Text, keyboard.State) = ("Milk first", IScreenKeyboard.Status.Done);
        Run(1);
        Assert.Equal(height, list.Rect.Height);
        Assert.NotEmpty(Find("Milk first"));
    }

    private sealed class Keyboard : IScreenKeyboard
    {
        public IScreenKeyboard.Status State { get; set; }
        public string Text { get; set; } = "";
        public (int Start, int Length)? Selection => null;

        public void Open(IScreenKeyboard.Request request) => State = IScreenKeyboard.Status.Open;

        public void Close() => State = IScreenKeyboard.Status.Hidden;
    }

    [Fact]
    public void A_film_that_isnt_there_leads_back()
    {
        Open("VideoPlayerScreen");
        Assert.Contains(Find("Equipment"), IsOnTop);
        Assert.Null(VideoPlayerScreen.Resolve("../../secret.mp4"));
    }
}

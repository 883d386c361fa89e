/*
 * Plays through sample screens the way a player would. Open starts the app anew and begins a
 * sample; Click, Enter and Scroll then act on a simulated desktop and let time pass, and Find
 * reads what is written on the screen. Most single tasks are rows in Scenarios, run by
 * A_player_can; longer stories have tests of their own. Set Phone before Open, which hands it to
 * the app. The clan and the chat service are static, so Dispose clears them for the next test.
 */
using System.Numerics;
using Engine;
using Game.Meta;
using Game.UI;

namespace Game.Tests;

/// <summary>Opens the samples of legacy screens and clicks through them with a simulated mouse.</summary>
public class LegacySamplesTests : GameTest
{
    /// <summary>
    /// Stays the same when a test opens a second sample, while the app around it is started again.
    /// </summary>
    private readonly TestDesktop _desktop = new();

    public static TheoryData<string> Names => [.. LegacySamples.Names];

    public override void Dispose()
    {
        Clan.Clear();
        ChatEngineManager.Service = null;
        base.Dispose();
    }

    /// <summary>
    /// The fixed seed makes random choices repeat from run to run. The 1.5 seconds let the sample
    /// finish opening before the first click, so anything shorter-lived can't be observed through
    /// this method.
    /// </summary>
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
        LegacySamples.Begin(name);
        Run(1.5f);
    }

    /// <summary>
    /// Compares translated texts, so a label that stores a key is found by its words. A match may
    /// still be covered by another canvas or scrolled away; combine it with IsOnTop to ask what a
    /// player sees. The filter runs when the result is enumerated, on the texts collected at the
    /// call.
    /// </summary>
    private static IEnumerable<Text> Find(string words)
    {
        List<Text> texts = [];
        UIManager.Instance.UiCanvas.Object.GetAll(texts, Search.Below);
        return texts.Where(text =>
            text.IsEnabled
            && TextsManager.GetText(text.Value)!.Contains(words, StringComparison.OrdinalIgnoreCase)
        );
    }

    private static Vector2 Middle(Graphic of) => TestDesktop.Middle(of.Object);

    /// <summary>
    /// Compares canvases rather than objects, because the hit at a label's middle is often another
    /// graphic of the same screen, such as the button around it.
    /// </summary>
    private static bool IsOnTop(Text text) =>
        UiLayout.Hit(Middle(text))?.Object.GetAbove<Canvas>() == text.Object.GetAbove<Canvas>();

    /// <param name="target">A part of its text, or "#" and the name of its object.</param>
    private void Click(string target)
    {
        // Only a text on the topmost canvas qualifies, and First throws if there is none, so a
        // missing or covered target fails the test here instead of clicking something else.
        _desktop.Move(target[0] == '#' ? FindObject(target[1..]) : Middle(Find(target).First(IsOnTop)));
        _desktop.Press();
        // The button stays down for a moment, so that press and release fall into different
        // frames. The second afterwards is for animations and answers.
        Run(0.06f);
        _desktop.Release();
        Run(1);
    }

    /// <summary>
    /// Several objects can share a name, so this takes the first whose middle really receives the
    /// pointer. It returns a place and not an object, as the mouse needs no more.
    /// </summary>
    private static Vector2 FindObject(string name)
    {
        List<Graphic> all = [];
        UIManager.Instance.UiCanvas.Object.GetAll(all, Search.Below);
        return all.Where(graphic => graphic.Object.Name == name)
            .Select(Middle)
            .First(place => UiLayout.Hit(place)?.Object.Name == name);
    }

    /// <summary>
    /// The words go to whichever field has the focus, so click into one before.
    /// </summary>
    private void Enter(string words)
    {
        _desktop.Type(words);
        _desktop.Press(Key.Return);
        Run(0.06f);
        _desktop.Release(Key.Return);
        Run(1);
    }

    [Theory]
    [MemberData(nameof(Names))]
    public void Every_older_screen_opens_without_an_error(string name)
    {
        // Nothing is asserted: the test fails if an exception comes up while the screen opens or
        // runs.
        Open(name);
    }

    /// <summary>A player's task on a legacy screen.</summary>
    /// <param name="Steps">
    /// Click targets, in order. "=" types the text behind it and presses Return, "+" waits some seconds, "~" scrolls.
    /// </param>
    /// <param name="IsDone">The expected result; must be false before the first step.</param>
    private sealed record Scenario(string Screen, string[] Steps, Func<bool> IsDone);

    /// <summary>
    /// Read anew at each use, because starting the app may bring another account.
    /// </summary>
    private static Account Own => Account.Instance;
    private static Account.Preset Preset => Own.Presets[Own.ActivePreset];

    /// <summary>
    /// The number is a position in the configuration, not an id.
    /// </summary>
    private static HeroId Hero(int number) => GameConfig.Instance.heroes[number].id;

    private static WeaponId Weapon(int number) => GameConfig.Instance.primaryWeapons[number].id;

    /// <summary>
    /// The rows are built when the test names are listed, before an app runs, so everything about
    /// the account or the configuration has to stay inside the functions. The amounts build on the
    /// sample account's 49950 coins and 1120 hard currency. Reverting a weapon, for example: 1500
    /// for the weapon, 300 and 600 for upgrades, then half of those 900 back, leaves 49950 - 1500 -
    /// 450 = 48000.
    /// </summary>
    private static readonly Dictionary<string, Scenario> Scenarios = new()
    {
        ["equip a hero"] = new("EquipNowMessage.Hero", ["Do it"], () => Preset.heroId == Hero(4)),
        ["equip a weapon"] = new("EquipNowMessage.Weapon", ["Do it"], () =>
            Preset.primaryWeaponId == Weapon(4)
        ),
        ["equip an ability"] = new("EquipNowMessage.Ability", ["Do it"], () =>
            Preset.firstAbilityId == GameConfig.Instance.abilities[^1].id
        ),
        ["upgrade a hero to the last level that his shards pay for"] = new("EquipNowMessage", ["OK"], () =>
            Own.GetHeroLevel(Hero(4)) == 14
        ),
        ["upgrade a hero"] = new("HeroCards", ["22 / 15"], () => Own.GetHeroLevel(Hero(1)) == 4),
        ["upgrade a hero with too few shards"] = new("HeroCards", ["12 / 15"], () =>
            Game.UI2.DialogMessageScreen.IsPrompting && Own.GetHeroLevel(Hero(0)) == 3
        ),
        ["buy a hero"] = new("GearScreen.Heroes", ["Uncommon", "Tuvek"], () => Own.IsHeroUnlocked(Hero(5))),
        ["choose a hero's skin"] = new("GearScreen.Heroes", ["Mira", "Sunday Best"], () =>
            Own.GetSelectedHeroSkin(Hero(0)) == GameConfig.Instance.heroes[0].skins[1]
        ),
        ["choose a weapon's skin"] = new("GearScreen", ["Stapler", "Hedgerow"], () =>
            Own.GetSelectedWeaponSkin(Weapon(0)) == GameConfig.Instance.weaponSkins[0]
        ),
        ["buy and upgrade a weapon"] = new("GearScreen", ["Memo", "OK", "300", "OK", "600", "OK"], () =>
            Own.GetWeaponLevel(Weapon(1)) == 3
        ),
        ["revert a weapon's upgrades"] = new(
            "GearScreen",
            ["Memo", "OK", "300", "OK", "600", "OK", "#Revert", "OK"],
            () => Own.GetWeaponLevel(Weapon(1)) == 1 && Own.SoftCurrency == 49950 - 1500 - 900 / 2
        ),
        ["buy and upgrade an ability"] = new("GearScreen.Abilities", ["Paperweight", "OK", "0/3", "OK"], () =>
            Own.GetAbilityUpgradeLevel(GameConfig.Instance.abilities[0].id, 1) == 1
        ),
        ["buy a kit"] = new("KitScreen", ["450", "OK"], () => Own.HardCurrency == 1120 - 450),
        ["buy a kit of a group"] = new("KitScreen.Shards", ["Training", "80", "OK"], () =>
            Own.HardCurrency == 1120 - 80
        ),
        ["accept an offer"] = new("PurchaseOfferManager", ["Yours for", "OK"], () =>
            Own.HardCurrency == 1120 - 450
        ),
        ["look at a group's offer in the shop"] = new(
            "PurchaseOfferManager.Shards",
            ["See it in the shop"],
            () => Find("Training").Any(IsOnTop) && !Find("See it in the shop").Any()
        ),
        ["decline an offer"] = new("PurchaseOfferManager", ["#Close"], () => !Find("Yours for").Any(IsOnTop)),
        ["answer a teaser with later"] = new("StartScreen", ["Better together"], () =>
            Find("Later").Any(IsOnTop)
        ),
        ["claim the periodic reward"] = new("KitScreen", ["Take it", "Take it"], () =>
            Own.SoftCurrency > 49950
        ),
        ["claim the daily reward"] = new("DailyRewardMessage", ["#Claim"], () =>
            Own.ClaimedDailyRewards == 4
        ),
        ["claim the event's reward"] = new("EventRewardMessage", ["#Claim"], () =>
            Own.ClaimedEventRewards == 3
        ),
        ["open a kit after a match"] = new("GameResultScreen", ["Open your kit"], () =>
            Own.GetFirstAvailableKit() == default
        ),
        ["look at a leader's equipment"] = new("GameResultScreen", ["Equipment"], () =>
            Find("Brennick").Any(IsOnTop)
        ),
        ["report a player"] = new("GameResultScreen.Table", ["#Report", "Didn't play", "Do it"], () =>
            ReportedPlayers.Contains("sample2")
        ),
        ["continue after the roulette"] = new(
            "FakeGameResultScreen",
            ["#Skip", "+8", "Go on", "+12", "Go on"],
            () => Find("The best").Any(IsOnTop)
        ),
        ["change the name"] = new("PLXProfile", ["Commander", "=Ann", "OK"], () => Own.Name == "Ann"),
        ["change the avatar"] = new("ProfileScreen", ["Portraits", "#A2"], () => Own.AvatarCurrent.value > 1),
        ["change the country"] = new("ProfileScreen", ["~-20", "Germany", "Belgium"], () =>
            Own.CountryCode == "BE"
        ),
        ["switch to the other account"] = new("MergeAccountDialogMessage", ["Mirabel", "OK"], () =>
            Own.Name == "Mirabel"
        ),
        ["save the sensitivity"] = new("OptionsScreen.Sensitivity", ["#Speed", "OK"], () =>
            LocalSettings.Instance.Sensitivity > 1.5f
        ),
        ["change the language"] = new("OptionsScreen", ["Language", "Deutsch"], () =>
            LocalSettings.Instance.Language == TextsManager.Language.German
        ),
        ["read about a clan member"] = new("FoldoutActionListDialog", ["About this member"], () =>
            Game.UI2.DialogMessageScreen.IsPrompting
        ),
        ["join a clan"] = new("ClanScreen.Other", ["Join", "OK"], () => !Clan.IsEmpty),
        ["leave a clan"] = new("ClanScreen", ["Leave", "OK"], () => Clan.IsEmpty),
    };

    /// <summary>
    /// Passes only the names to the test runner, as a scenario holds a function and makes a poor
    /// test argument; the test looks the rest up.
    /// </summary>
    public static TheoryData<string> ScenarioNames => [.. Scenarios.Keys];

    [Theory]
    [MemberData(nameof(ScenarioNames))]
    public void A_player_can(string name)
    {
        Scenario scenario = Scenarios[name];
        Open(scenario.Screen);
        // A result that is there from the start would prove nothing about the steps.
        Assert.False(scenario.IsDone());
        foreach (string step in scenario.Steps)
        {
            // The first character decides what a step does. A label that itself begins with one of
            // these signs, or with "#", can't be clicked by its text; use another part of it.
            if (step[0] == '=')
                Enter(step[1..]);
            else if (step[0] == '+')
                Run(float.Parse(step[1..]));
            else if (step[0] == '~')
                Scroll(float.Parse(step[1..]));
            else
                Click(step);
        }
        Assert.True(scenario.IsDone());
    }

    private void Scroll(float lines)
    {
        // The wheel acts on what is under the pointer, so the mouse moves to the middle of the
        // window first and gets a few frames to arrive there.
        _desktop.Move(_desktop.Size / 2);
        Run(0.1f);
        _desktop.Turn(new(0, lines));
        Run(1);
    }

    [Fact]
    public void A_recommended_event_kit_leads_to_the_page_that_sells_it()
    {
        Open("StartScreen");
        // The player can afford nothing else, so nothing else is recommended.
        Game.Meta.Account record = Own.ToRecord();
        record.softCurrency = record.hardCurrency = 0;
        // The record is changed outside the account and takes effect only when it is loaded again.
        Own.Init(record, true);
        // Closing and opening the start screen makes it choose its recommendation again, now for
        // an empty purse.
        LegacyUIManager.Instance.Get<SampleStartScreen>().Disable();
        LegacyUIManager.Instance.Get<SampleStartScreen>().Enable(0, -1);
        Run(1);
        Click("Regatta special");
        Assert.Contains(Find("Regatta special"), IsOnTop);
        Assert.DoesNotContain(Find("Better together"), IsOnTop);
    }

    [Theory]
    [InlineData("ProfileScreen.Tables", "Counting points.")]
    [InlineData("ClanScreen.Browse", "Asking around.")]
    public void A_wait_says_what_for(string screen, string notice)
    {
        // Open isn't used here, because its 1.5 seconds could already cover the whole wait.
        Start(new AppOptions { Data = Data, Desktop = _desktop });
        LegacySamples.Begin(screen);
        bool isSeen = false;
        // Looks after every single frame, for at most 60 × 0.03 = 1.8 seconds, so that a short
        // notice isn't missed.
        for (int i = 0; i < 60 && !isSeen; i++)
        {
            App.Frame(0.03f);
            // The manager may not exist in the first frames, and Find needs it.
            isSeen = UIManager.Instance.Exists() && Find(notice).Any();
        }
        Assert.True(isSeen);
        Run(1);
        Assert.DoesNotContain(Find(notice), IsOnTop);
    }

    [Fact]
    public void The_list_of_clans_is_still_there_after_a_look_at_one()
    {
        Open("ClanScreen.Browse");
        Click("Crane Operators");
        UIManager.Instance.ActivatePreviousScreen(true);
        Assert.False(Game.UI2.DialogMessageScreen.IsPrompting);
        Assert.Contains(Find("Crane Operators"), IsOnTop);
    }

    [Fact]
    public void The_second_of_two_offers_has_its_hero()
    {
        Open("PurchaseOfferManager");
        // The sample already shows one offer; this one is added on top and needs the second
        // renderer for its hero.
        LegacyUIManager
            .Instance.Get<PurchaseOfferManager>()
            .Show(SampleCatalogue.GetOffer(KitData.VisualType.Founder), null);
        Run(1);
        Assert.True(UIManager.Instance.CharacterRenderer2!.Object.IsActive);
    }

    [Fact]
    public void The_best_stand_above_their_names()
    {
        Open("GameResultScreen");
        // Hero slots are filled from the right.
        float[] places =
        [
            .. new[] { "Commander", "Tweed", "Hanna" }.Select(name => Middle(Find(name).First()).X),
        ];
        // Places that equal their own descending order run from right to left, in the order of the
        // names above.
        Assert.Equal(places.OrderDescending(), places);
    }

    [Fact]
    public void The_next_result_begins_where_the_last_one_began()
    {
        Open("FakeGameResultScreen");
        FakeGameResultScreen screen = LegacyUIManager.Instance.Get<FakeGameResultScreen>();
        UiRect rewards = screen.Object.GetBelow<GameResultRewardsView>()!.RectTransform;
        Click("#Skip");
        Assert.NotEqual(0, rewards.Y);
        // No frame runs between Init and the check, so Init itself must put the rewards back and
        // not an animation.
        screen.Init(SampleMatch.Make());
        Assert.Equal(0, rewards.Y);
    }

    /// <param name="seconds">When the player leaves: during the rewards, the message of a new level or the roulette.</param>
    [Theory]
    [InlineData(1, false)]
    [InlineData(9, true)]
    [InlineData(9.5f, false)]
    public void Whoever_leaves_a_result_continues_when_he_returns(float seconds, bool hasNewLevel)
    {
        Open("StartScreen");
        MatchDoneEvent match = SampleMatch.Make();
        if (hasNewLevel)
            match.levelupRewards = [new() { level = 13 }];
        LegacyUIManager screens = LegacyUIManager.Instance;
        // The match is handed over before the screen opens. The second opening below passes none,
        // so the screen has to go on with this one.
        screens.Open<FakeGameResultScreen>(prepare: screen => screen.Init(match));
        Run(seconds);
        screens.Open<SampleStartScreen>();
        // Long enough for a sequence that wasn't stopped to show itself by switching the screen;
        // the player must stay where he went.
        Run(5);
        Assert.IsType<SampleStartScreen>(screens.CurrentState.screen);

        screens.Open<FakeGameResultScreen>();
        Run(1);
        // The message of the new level comes up again after the return, and the result goes on
        // only when it is confirmed.
        if (hasNewLevel)
        {
            Click("OK");
            Run(4);
            Click("Go on");
        }
        // The chest of the roulette.
        Run(12);
        Click("Go on");
        Run(9);
        Click("Go on");
        Assert.IsType<GameResultScreen>(screens.CurrentState.screen);
    }

    [Fact]
    public void After_an_upgrade_the_next_hero_is_offered()
    {
        Open("StartScreen");
        // Gives the first two heroes exactly the shards that their next level costs, so each can
        // be upgraded once.
        Game.Meta.Account record = Own.ToRecord();
        foreach (Game.Meta.Account.Hero hero in record.heroes.Take(2))
            hero.shards = Own.GetHeroUpgrade(
                GameDataConfig.Instance.GetHero(hero.id)!,
                hero.level
            )!.requiredShards;
        Own.Init(record, true);
        LegacyUIManager.Instance.Get<EquipNowMessage>().CheckHeroesToUpgrade();
        Run(1);
        foreach (Game.Meta.Account.Hero hero in record.heroes.Take(2))
        {
            Click("OK");
            // The record still holds the level from before the upgrade. The second round needs no
            // new call: confirming the first hero must bring up the next.
            Assert.Equal(hero.level + 1, Own.GetHeroLevel(new(hero.id)));
        }
    }

    [Fact]
    public void A_clan_is_founded_once_it_has_a_name_and_a_tag()
    {
        Open("ClanSettingsScreen");
        Click("Name of the clan");
        Enter("Tea Ladies");
        Click("OK");
        Click("A few letters");
        Enter("TEA");
        Click("OK");
        // Selects another tile while the first is expanded.
        Click("Sign");
        Click("Who may join");
        Click("By invitation");
        Click("Found the clan");
        // Founding asks for a confirmation first; the clan is there only after it.
        Click("OK");
        Assert.Equal(("Tea Ladies", "TEA"), (Clan.ClanInfo!.name, Clan.ClanInfo.tag));
    }

    [Fact]
    public void Previews_claim_and_buy_nothing()
    {
        Open("DailyRewardMessage.Days");
        CalendarMessage calendar = Scenes.Find<DailyRewardMessage>()!;
        for (int day = 1; day < 4; day++)
        {
            // The calendar itself counts on with each click: 0, 1 and 2 before the three clicks, 3
            // after them.
            Assert.Equal(day - 1, calendar.ClaimedRewards);
            Click("Take");
        }
        Assert.Equal(3, calendar.ClaimedRewards);
        // In the scenarios, one real claim brings this number to 4, so the three clicks of the
        // preview haven't reached the account.
        Assert.Equal(3, Account.Instance.ClaimedDailyRewards);

        Open("EquipNowMessage.Hiding");
        Assert.True(Scenes.Find<EquipNowMessage>()!.IsVisible);
        // The message goes away without a click; it was still visible after the 1.5 seconds of
        // Open.
        Run(4);
        Assert.False(Scenes.Find<EquipNowMessage>()!.IsVisible);
    }

    [Fact]
    public void A_clan_buys_room_for_more_members()
    {
        Open("ClanShopScreen");
        // Taken before the purchase, so that the test checks the five added places and not a fixed
        // capacity.
        int places = Clan.ClanInfo!.capacity;
        Click("1,000");
        Click("OK");
        Assert.Equal(places + 5, Clan.ClanInfo.capacity);
    }

    [Fact]
    public void A_member_who_was_shown_the_door_is_not_offered_again()
    {
        Open("FoldoutActionListDialog");
        int members = Clan.ClanInfo!.members.Length;
        Click("Show the door");
        Click("OK");
        Click("OK");
        // The number was noted before the clicks, since the clan's data changes with them. The
        // menu must then no longer offer the action for someone who has left.
        Assert.Equal(members - 1, Clan.ClanInfo.members.Length);
        Assert.DoesNotContain(Find("Show the door"), IsOnTop);
    }

    [Fact]
    public void An_ability_is_paid_once_and_its_card_lets_the_screen_go_again()
    {
        Open("GearScreen.Abilities");
        AbilityData ability = AbilitiesConfig.Instance.GetAbility(GameConfig.Instance.abilities[0].id)!;
        long coins = Account.Instance.SoftCurrency;
        // The ability's name is a text key and has to be translated before it can be looked for.
        Click(TextsManager.GetText(ability.name)!);
        Click("OK");
        Run(1);
        Assert.True(Account.Instance.IsAbilityUnlocked(ability.id));
        Assert.Equal(coins - ability.softPrice, Account.Instance.SoftCurrency);
        // The card of the new ability blocks the screen while it is shown; a block that stayed
        // would leave the player stuck.
        Assert.False(UIManager.Instance.IsBusy);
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
    public void The_chat_lists_a_repeated_message_as_often_as_it_was_sent()
    {
        Open("ClanScreen.Chat");
        // Leaves the chat first, so both messages arrive while it is closed and have to be listed
        // when it opens.
        LegacyUIManager.Instance.Open<SampleStartScreen>();
        for (int i = 0; i < 2; i++)
            ChatEngineManager.Instance.SendClanMessage(new() { body = "Anyone?" }, null, null);
        LegacyUIManager.Instance.ActivateClanScreen(2, -1);
        Run(1);
        Assert.Equal(2, Find("Anyone?").Count());

        // Loads the history again, which contains all these messages.
        Scenes.Find<ChatComponent>()!.Init(ChatComponent.Channel.Clan);
        Run(1);
        // The reloaded messages must be recognized as those already listed, or there would be
        // four. Equal words alone don't make two messages the same, or there would be one.
        Assert.Equal(2, Find("Anyone?").Count());
    }

    [Fact]
    public void The_chat_gives_way_to_a_phones_keyboard()
    {
        Services.RecordedAndroid android = new();
        // The phone reports that only half of the window's height is visible, as if a keyboard
        // covered the rest. It has to be in place before Open starts the app.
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
        // The range is wide because the list shares the remaining half with other parts of the
        // chat.
        Assert.InRange(list.Rect.Height, 0.3f * height, 0.7f * height);

        (keyboard.Text, keyboard.State) = ("Milk first", IScreenKeyboard.Status.Done);
        Run(1);
        Assert.Equal(height, list.Rect.Height);
        Assert.NotEmpty(Find("Milk first"));
    }

    /// <summary>
    /// Stands for the phone's keyboard without showing one: the chat opens and closes it, and the
    /// test plays the typist by setting the text and the state.
    /// </summary>
    private sealed class Keyboard : IScreenKeyboard
    {
        public IScreenKeyboard.Status State { get; set; }
        public string Text { get; set; } = "";
        public (int Start, int Length)? Selection => null;

        public void Open(IScreenKeyboard.Request request) => State = IScreenKeyboard.Status.Open;

        public void Close() => State = IScreenKeyboard.Status.Hidden;
    }

    [Fact]
    public void A_film_leads_back_at_its_end_or_by_the_button()
    {
        Open("VideoPlayerScreen");
        VideoPlayerScreen screen = Scenes.Find<VideoPlayerScreen>()!;
        VideoPlayer player = screen.Object.Get<VideoPlayer>()!;
        Assert.True(player.IsPlaying && screen.Object.Find("Film")!.Get<Picture>()!.IsEnabled);
        Assert.DoesNotContain(Find("Equipment"), IsOnTop);
        // No click here: the film is shorter than this wait and has to lead back by itself.
        Run(2);
        Assert.Contains(Find("Equipment"), IsOnTop);

        Open("VideoPlayerScreen");
        Click("Skip");
        Assert.Contains(Find("Equipment"), IsOnTop);

        // A film that can't be found must lead back as well, instead of leaving an empty screen.
        LegacyUIManager.Instance.Open<VideoPlayerScreen>(prepare: film => film.SetData("films/none.webp"));
        Run(1);
        Assert.Contains(Find("Equipment"), IsOnTop);
        // A path that climbs out of the folder of films resolves to null.
        Assert.Null(VideoPlayerScreen.Resolve("../../secret.webp"));
    }
}

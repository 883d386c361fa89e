/*
 * Clicks through the developers' console in the lobby and checks the commands and requests it
 * sends, the texts it shows and the screens it opens. The tests play the server through hooks:
 * Reply and Obey answer commands, Fill completes the responses to requests, and Tell delivers
 * events. Commands and Asked record what was sent. Buttons are found by their text, so a changed
 * label breaks a test even when the behaviour stays the same.
 */
using Engine;
using Game.Meta;
using Game.UI;
using Game.UI2;
using Mode = Game.UI2.MainMenuDebugButtons.EMetaDebugMode;

namespace Game.Tests;

/// <summary>The pages of the developers' console.</summary>
public class ConsolePageTests : DeveloperTest
{
    private static MainMenuDebugButtons Console => MainMenuDebugButtons.Instance;

    [Fact]
    public void Buttons_send_their_commands()
    {
        (string Tab, string Button, string Command)[] cases =
        [
            ("Main", "+ 50K currency", "add_currency_50k"),
            ("Main", "+ All Heroes", "unlock_all_heroes"),
            ("Main", "Skip tutorial quests", "skip_tutorial_quests"),
            ("Cheats2", "+ 1000 exp", "add_exp_1000"),
            ("Cheats2", "Set Rating 500", "set_rating_500"),
            ("Cheats2", "[Shop] Daily Offer 1m", "next_daily_offer_1m"),
            ("Quests", "Set timeout to 60 sec", "reset_quest_periods_time_left"),
            ("EquipItems", "+ Equip Item 2 (x5)", "add_equip_item_2"),
            ("EquipItems", "Drop item from Hero 52", "set_equip_item_0_0_52"),
            ("W/Upgrades", "+1000 pts", "add_weapon_shards_1000"),
            ("Heroes", "shards: 0/20", $"add_char_shards_{Hired(false).value}"),
            ("Free Stuff", "Add Victory Point", "add_victory_chest_point"),
            ("Free Stuff", "DailyChestTime", "next_daily_reward"),
            ("Leagues", "Next season", "league_next_season"),
            ("Medals", "+ 111 patches", "debug_add_patches"),
            ("Settings (AWS1)", "Match players normally", "set_match_making_speed_1"),
            ("Set Map on AWS1", "Disable level override", "set_online_map_-1"),
            ("Server Info (AWS1)", "Check if servers ready", "get_server_status"),
            ("Debug Rewards", "Open Items List", "open_items_list_"),
            ("Debug Quests", "Give Quest", "give_quest_"),
        ];
        Click("Meta Debug");
        foreach ((string tab, string button, string command) in cases)
        {
            // An open page shows its name in brackets, so the tab is clicked only when the page
            // changes.
            if (!IsShown($"[{tab}]"))
                Click(tab);
            // Cleared before the button, so that commands sent by opening the page or by the case
            // before can't satisfy the check.
            Commands.Clear();
            Click(button);
            // Other commands may go along with the expected one.
            Assert.True(Commands.Contains(command), $"{tab}, {button}: {string.Join(", ", Commands)}");
        }
        // While the panel is open, the screen behind it must not react to the pointer; after
        // quitting it must.
        Assert.False(IsScreenUnderPointer);
        Click("Quit meta debug");
        Assert.True(IsScreenUnderPointer);
    }

    /// <summary>
    /// Moves the pointer to the middle of the window and tells whether something in the game's own
    /// UI lies under it. The short run is needed because the pointer's target is updated with the
    /// frames.
    /// </summary>
    private bool IsScreenUnderPointer
    {
        get
        {
            Desktop.Move(Desktop.Size / 2);
            Run(0.1f);
            return Pointers.Mouse.Over.Exists();
        }
    }

    [Fact]
    public void A_screen_that_opens_in_place_of_the_panel_takes_clicks()
    {
        // Completes the kit's response with one reward and lets it succeed; other requests get
        // false.
        Fill = (_, response) =>
        {
            if (response is TestKitRequest.Response kit)
                kit.rewards = [new() { type = KitRewardType.SoftCurrency, value = 5 }];
            return response is TestKitRequest.Response;
        };
        Click("Meta Debug");
        Click("Debug Rewards");
        Click("Test Multi-Kit opening");
        Run(3);
        Assert.Equal(UIScreens.LootboxOpenScreen, GameUI.CurrentScreenType);
        // The panel was still open when the kit was opened, so it must have stopped blocking the
        // pointer by itself.
        Assert.True(IsScreenUnderPointer);
    }

    [Fact]
    public void A_match_that_the_squad_leader_starts_takes_clicks()
    {
        Click("Meta Debug");
        // The event arrives while the panel is open, as if the squad's leader had started the
        // search; the panel must give way here too.
        Tell(new MatchmakingStartedEvent());
        Run(1);
        Assert.Equal(ClientState.SearchingMatch, ClientManager.Instance.State);
        Assert.True(IsScreenUnderPointer);
    }

    /// <summary>The last hired, or not hired, hero on the heroes page.</summary>
    private static HeroId Hired(bool isHired) =>
        GameDataConfig.Instance.heroes.Last(hero => Account.Instance.IsHeroUnlocked(hero.id) == isHired).id;

    [Fact]
    public void Every_page_shows_more_than_its_frame()
    {
        GameConfig.Hero mira = GameConfig.Instance.heroes[0];
        Record.heroSkins =
        [
            .. mira.skins.Select(skin => new Game.Meta.Account.HeroSkin
            {
                id = skin.value,
                isUnlocked = true,
            }),
        ];
        // Comes after the change to the record, since this call hands it to the account.
        Account.Instance.Init(Record, true);
        Click("Meta Debug");
        // No page belongs to -1, so this counts the texts of the frame alone, as the measure for
        // the real pages.
        int frame = Count((Mode)(-1));
        foreach (Mode mode in Enum.GetValues<Mode>())
            Assert.True(Count(mode) > frame, $"{mode} is empty");

        static int Count(Mode mode)
        {
            Console.metaDebugMode = mode;
            // The overlay has to be drawn in the new mode before its texts can be counted.
            Run(0.1f);
            return TestDesktop.OverlayTexts.Count();
        }
    }

    [Fact]
    public void What_the_server_reports_is_shown()
    {
        // These answers reach the log as errors, so they must be announced before the page asks
        // for them.
        ExpectError("Online map id: ");
        ExpectError("Servers ready: ");
        LevelId level = LevelsConfig.Instance.onlineLevels[0].id;
        Reply = [$"Online map id: {level.value}", "Servers ready: 3"];
        Click("Meta Debug");
        Click("Server Info (AWS1)");
        Run(0.5f);
        Assert.True(IsShown($"Current online map: {level.GetName()} (id: {level.value})"));
        Assert.True(IsShown("Servers ready: 3"));

        // Echoes each ping command as its own answer, which the console needs to recognise the
        // ping as returned.
        Obey = command =>
        {
            if (command.StartsWith("meta_ping_"))
                Reply = [command];
        };
        ExpectError("meta_ping_");
        Click("Main");
        Click("Test Meta Ping");
        // Long enough for the ten pings, which the console sends over time and not at once.
        Run(12);
        Assert.Equal(10, Commands.Count(command => command.StartsWith("meta_ping_")));
        Assert.True(IsShown("Test 10 of 10"));
    }

    [Fact]
    public void Emojis_are_chosen_for_slots_that_were_empty()
    {
        (Record.selectedEmoji, Record.emojiItems) = ([1], [new() { id = 1, isUnlocked = true }]);
        // The account starts with one chosen emoji and no entries for the other slots.
        Account.Instance.Init(Record, true);
        string name = new EmojiId(1).GetName()!;
        Click("Meta Debug");
        Click("Emoji");
        Click(name);
        Click("Set " + name);
        Click("Apply new emoji list");
        // Gives the new list time to reach the account, as the next step works on the slots it has
        // then.
        Run(3);
        // Now the account has all six slots.
        Click(new EmojiId(0).GetName()!);
        Click("Set " + name);
        Click("Apply new emoji list");
        // One slot held emoji 1 from the start, and the slot that was empty has now received it as
        // well.
        Assert.Equal(2, Account.Instance.SelectedEmoji.Count(emoji => emoji.value == 1));
    }

    [Fact]
    public void A_basket_is_ordered_at_once()
    {
        Click("Meta Debug");
        Click("[DELIVERY]");
        Click("Brennick");
        Click("Premium");
        Click("+ 1d premium");
        Click("+ 5d premium");
        Click(">> ORDER");
        // Removes the last one.
        Click("X");
        // The first order button leads to the summary, where items can still be removed; this one
        // sends the basket.
        Click("ORDER!");
        // One command carries the whole basket, however many items it has.
        string order = Assert.Single(Commands);
        // The prefix has 19 characters; the rest depends on the items picked.
        Assert.Equal("force_open_rewards_", order[..19]);
        Assert.True(IsShown("You have 0 items picked."));
        Click(">> QUIT");
        Assert.True(IsShown("--- META CHEATS:"));
    }

    [Fact]
    public void Kits_are_opened_many_times_and_bought_until_the_money_is_gone()
    {
        // The kit needs a price in soft currency, since the second half of the test buys it.
        KitData kit = KitsConfig.Instance.kits.First(k => k.GetActualVirtualPrice() > 0);
        int opened = 0;
        Fill = (request, response) =>
        {
            if (request is not TestKitRequest)
                return false;
            // Every tenth kit comes without rewards, and every hundredth request fails.
            if (++opened % 10 != 0)
                ((TestKitRequest.Response)response).rewards = [new() { type = KitRewardType.SoftCurrency }];
            return opened % 100 != 0;
        };
        Click("Meta Debug");
        Click("Debug Rewards");
        // The input field is still empty, so an empty text finds it; the click directs the typing
        // there.
        Desktop.ClickOverlay("");
        Desktop.Type(kit.id.value.ToString());
        Click("Open Kit x1000");
        Run(65);
        // Of 1000 requests, 10 fail. 100 numbers are divisible by ten, but the 10 failed ones
        // among them count as errors, which leaves 90 empty ones.
        Assert.True(IsShown("Opening.. 0 left; num errors: 10, # empty rewards: 90"));

        Click("Buy Kit x100 (soft)");
        Run(5);
        Assert.Contains("add_currency_50k", Commands);
        // The console asks for money, but no money arrives in this test, so buying must stop
        // instead of asking forever.
        Assert.True(IsShown("Stopped at error: no currency received"));
    }

    [Fact]
    public void Friends_are_found_invited_and_removed_and_squads_joined()
    {
        AccountInfo otto = new() { playerId = "otto-1", Name = "Otto" };
        // Returning true lets a request succeed. The invitation, the removal and the reply to a
        // group need no data in their responses.
        Fill = (request, response) =>
        {
            switch (response)
            {
                case ListFriendsRequest.Response list:
                    list.listFriendsInfo.friends = [otto];
                    return true;
                case SearchPlayersRequest.Response found:
                    found.accountInfo = [otto];
                    return true;
                default:
                    return response
                        is SendFriendInviteRequest.Response
                            or RemoveFriendRequest.Response
                            or RespondToGroupInviteRequest.Response;
            }
        };
        Click("Meta Debug");
        Click("Friends");
        Desktop.ClickOverlay("");
        Desktop.Type("ott");
        Click("Search");
        // Single also proves that typing alone sends no search for each letter.
        Assert.Equal("ott", Asked.OfType<SearchPlayersRequest>().Single().playerName);
        Run(2.5f);
        Click("+ friend");
        Assert.Contains(Asked, request => request is SendFriendInviteRequest { playerId: "otto-1" });
        Run(2.5f);
        Click("Update friends");
        Run(2.5f);
        // The button shows just the start of the id, while the request below must carry the full
        // "otto-1".
        Click("Otto (id otto)");
        Assert.Contains(Asked, request => request is RemoveFriendRequest { playerId: "otto-1" });
        Run(2.5f);
        // The list request would still return Otto, so the zero shows that he was removed on the
        // client's side.
        Assert.True(IsShown("You have 0 friends"));

        Tell(
            new GroupInviteEvent
            {
                inviter = otto,
                group = new() { groupId = "g" },
            }
        );
        Click("Groups");
        Click("Decline Otto invite");
        // Both the group and the refusal are checked, since accepting sends the same type of
        // request.
        Assert.Contains(Asked, request =>
            request is RespondToGroupInviteRequest { groupId: "g", accept: false }
        );
        Run(2.5f);
        Assert.True(IsShown("You have 0 group invites."));
    }

    [Fact]
    public void Offers_are_tried_out()
    {
        Click("Meta Debug");
        Click("UTO");
        Click("Test Offer Conditions");
        // The number after the colon counts the offers, so exactly one must have no conditions.
        Assert.True(IsShown("(no conditions set): 1"));
        Assert.True(IsShown("Player Level < 2: "));
        Click("Back");
        Click("Skip Checks: False");
        Click("Try Usual Offer");
        Click("Print State");
        Click("Debug Info");
        Click("+ Exp +Battles");
        Run(1);
        // Distinct keeps the order of first appearance, so this checks the sequence of the four
        // kinds of command.
        Assert.Equal(
            ["add_exp_10000", "unlock_all_heroes", "add_currency_500k", "debug_add_patches"],
            Commands.Distinct()
        );
        // Four kinds in ten commands: the button repeats some of them.
        Assert.Equal(10, Commands.Count);
    }

    [Fact]
    public void Saved_results_and_any_screen_are_opened()
    {
        // The file must exist before the list of saved results is opened.
        Directory.CreateDirectory(MainMenuDebugButtons.ResultsFolder);
        using (MemoryStream bytes = new())
        {
            SampleMatch.Make().List(new Wire(bytes));
            File.WriteAllBytes(
                Path.Combine(MainMenuDebugButtons.ResultsFolder, "gameresult_won-at-last.bin"),
                bytes.ToArray()
            );
        }
        Click("UI Screen..");
        Click("ShopScreen");
        Run(1);
        Assert.Equal(UIScreens.ShopScreen, GameUI.CurrentScreenType);
        Click("Test UI");
        Run(1);
        Assert.Equal(UIScreens.MainScreen, GameUI.CurrentScreenType);
        Click("UI Screen..");
        Click("Show game result..");
        // The button's text comes from the file name: "gameresult_" and the extension are dropped,
        // and hyphens become spaces.
        Click("won at last");
        Run(1);
        Assert.Equal(UIScreens.PostmatchRewardsScreen, GameUI.CurrentScreenType);
        // The score comes from the sample match, so it shows that the file was read back and not
        // just that the screen opened.
        Assert.Contains(Logged, entry => entry.Text == "Swat Score: 24");
    }

    [Fact]
    public void A_saved_result_goes_to_the_server_and_comes_back()
    {
        // Plays the server's part on the way back: the client asks for a lost result and gets the
        // sample match.
        Fill = (_, response) =>
        {
            if (response is not GetLostMatchResultRequest.Response lost)
                return false;
            (lost.ageOfResult, lost.matchResultData) = (1, SampleMatch.Make());
            return true;
        };
        File.WriteAllText(
            Path.Combine(Files.Developer, "matches.mresults"),
            """{ "players": [{ "player_id": "a", "player_name": "Otto", "results": ["{}"] }] }"""
        );
        // The saved result is the text "{}", hence the length of 2, and the console logs it as an
        // error.
        ExpectError("Match result data len: 2");
        Click("Meta Debug");
        Click("Cheats2");
        Click("Watch Saved Results");
        Click("Otto");
        Click("Match 1");
        // The result goes out in one command; the screen below then opens with what the server
        // returns.
        Assert.StartsWith("set_mresult_", Assert.Single(Commands));
        Run(1);
        Assert.Equal(UIScreens.PostmatchRewardsScreen, GameUI.CurrentScreenType);
    }

    [Fact]
    public void A_test_scene_is_played_without_tools()
    {
        Click("Art Test");
        Click("Back to main");
        // Opened a second time to show that the way back leaves the page usable.
        Click("Art Test");
        Click(Path.GetFileNameWithoutExtension(OfflineTestScenesConfig.Instance.GameplayScenes[0]));
        Run(3);
        Assert.Equal(ClientState.Playing, ClientManager.Instance.State);
        // The tools were on for the console, so the scene must have switched them off.
        Assert.False(UIManager.EnableDebugUI);
    }
}

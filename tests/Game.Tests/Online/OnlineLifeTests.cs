using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Net.WebSockets;
using Engine;
using Game.Meta;
using Game.UI2;

namespace Game.Tests.Online;

public sealed class OnlineLifeTests : LifeTest
{
    [Fact]
    public void A_new_player_goes_from_the_title_through_a_match_to_his_rewards()
    {
        Begin();
        Click(Root("Popup").Find("Panel/Buttons/Submit")!);
        Until(() => Session.State == ClientState.Playing, "no tutorial");
        Assert.True(BattleManager.IsTutorial);
        Assert.Equal("player1", Account.PlayerId);

        Scenes.Find<TutorialTriggerBase>()!.HandleFinishTutorial(default!);
        UntilScreen(UIScreens.MatchmakerScreen);
        UntilScreen(UIScreens.PrematchScreen);
        UntilScreen(UIScreens.HUDScreen);
        long before = Account.SoftCurrency;
        Wait(2);
        Server.Match!.Finish(TeamId.GANG);
        UntilScreen(UIScreens.VictoryScreen);
        UntilScreen(UIScreens.PostmatchRewardsScreen, 20);
        Assert.True(Account.SoftCurrency > before);
        Assert.Equal(Server.Player.softCurrency, Account.SoftCurrency);
        Escape();
        UntilScreen(UIScreens.PostmatchScreen);
        Escape();
        UntilScreen(UIScreens.MainScreen);
        Assert.Equal(ClientState.Idle, Session.State);

        // On the next day several dialogs come before the lobby.
        GiveNews(Server.Player);
        Server.News.Add(new() { id = "1", text = "The dockyard has a new crane." });
        Begin();
        UntilScreen(UIScreens.MainScreen);
        Until(() => IsShown("News"), "no news");
        // The second press comes while the news fades out.
        Desktop.Tap(Key.Escape);
        Wait(0.05f);
        Escape();
        Assert.Null(Message);
        Until(() => IsShown("Week"), "no daily reward");
        Click(Find("Week").FindBelow("Claim")!);
        UntilScreen(UIScreens.LootboxOpenScreen);
        LeaveChest();
        Until(() => IsShown("Season"), "no end of the season");
        Escape();
        UntilOffer();
        before = Account.HardCurrency;
        Click(Find("Sale").FindBelow("Buy")!);
        Until(() => DialogMessageScreen.IsPrompting, "is not asked");
        Wait(2);
        Confirm();
        UntilScreen(UIScreens.LootboxOpenScreen);
        Assert.True(Account.HardCurrency < before);
        Assert.Equal(Server.Player.hardCurrency, Account.HardCurrency);
        LeaveChest();
    }

    [Fact]
    public async Task Whoever_asks_the_test_server_what_it_does_not_know_keeps_nobody_from_playing()
    {
        using HttpClient browser = new();
        using ClientWebSocket stranger = new();
        UriBuilder address = new(Server.Address) { Path = VersionsConfig.gameVersion };
        await stranger.ConnectAsync(address.Uri, default);
        await stranger.SendAsync(new byte[] { 250, 1, 0, 0, 0 }, WebSocketMessageType.Binary, true, default);
        ExpectError("Ignored a request of type 250");
        address.Scheme = "http";
        Assert.Equal(HttpStatusCode.BadRequest, (await browser.GetAsync(address.Uri)).StatusCode);
        Assert.True(SpinWait.SpinUntil(() => Server.Last!.Received == 1, 60_000));
        Server.Prepare = player => player.isTutorialScenePassed = true;
        Enter();
    }

    [Theory]
    [InlineData("2020", KickReason.UpdateRequired)]
    [InlineData("9999", KickReason.ServerIsUpdating)]
    public async Task A_game_of_another_version_is_told_which_side_is_behind(
        string version,
        KickReason reason
    )
    {
        using ClientWebSocket client = new();
        await client.ConnectAsync(new UriBuilder(Server.Address) { Path = version }.Uri, default);
        await client.SendAsync(new byte[5], WebSocketMessageType.Binary, true, default);
        await client.ReceiveAsync(new byte[1], default);
        Assert.Equal((int)reason, (int?)client.CloseStatus);
    }

    [Fact]
    public void An_offer_that_is_too_dear_leads_to_the_shop()
    {
        Server.Prepare = player =>
        {
            GiveNews(player);
            player.isTutorialScenePassed = true;
            player.hardCurrency = player.softCurrency = player.seasonFinishedRewardSeason = 0;
            player.secondsUntilDailyMarathonReward = 3600;
            player.hasNewsToRead = false;
        };
        Enter();
        // Nothing is visible before the server has noted that the offer was shown.
        Until(() => Screen.GetBelow<OneTmeOfferPopup>()!.IsOpen, "no offer");
        List<Graphic> parts = [];
        Find("Sale").GetAll(parts, Search.Below);
        Assert.DoesNotContain(parts, part => part.Color.A > 0);
        UntilOffer();
        Assert.Contains(parts, part => part.Color.A > 0);
        Click(Find("Sale").FindBelow("Buy")!);
        Until(() => DialogMessageScreen.IsPrompting, "is told nothing");
        Confirm();
        UntilScreen(UIScreens.ShopScreen);
    }

    [Theory]
    [InlineData("offer in the lobby")]
    [InlineData("card in the shop")]
    [InlineData("list of contents")]
    public void What_was_bought_stays_bought_after_the_window_was_closed(string place)
    {
        Server.Prepare = player =>
        {
            GiveNews(player);
            player.isTutorialScenePassed = true;
            (player.hasNewsToRead, player.seasonFinishedRewardSeason) = (false, 0);
            player.secondsUntilDailyMarathonReward = 3600;
            if (place != "offer in the lobby")
                player.offerNotificationOverrides = [];
        };
        Enter();
        SceneObject seller;
        if (place == "offer in the lobby")
        {
            UntilOffer();
            seller = Find("Sale");
        }
        else
        {
            seller = FindChest().Object;
            if (place == "list of contents")
            {
                Click(seller.FindBelow("Inside")!);
                seller = Screen.GetBelow<WhatsInsidePopup>()!.Object;
            }
        }
        Click(seller.FindBelow("Buy")!);
        Confirm();
        UntilScreen(UIScreens.LootboxOpenScreen);

        Enter();
        Wait(2);
        Assert.False(Screen.GetBelow<Newscast>()!.IsOpen);
        Assert.True(FindChest().Item!.showAlreadyPurchasedOverlay);

        ShopCard FindChest() => FindCard(EShopCategory.DailyOffers, "RareChestToday");
    }

    /// <summary>The server has carried out the purchase, but the connection breaks before its response.</summary>
    [Theory]
    [InlineData("offer in the lobby", false)]
    [InlineData("card in the shop", false)]
    [InlineData("card in the shop", true)]
    public void The_starter_kit_is_sold_once_even_if_the_connection_breaks(string place, bool restarts)
    {
        bool isInLobby = place == "offer in the lobby";
        Server.Prepare = player =>
        {
            GiveNews(player, "StarterKit");
            player.isTutorialScenePassed = true;
            (player.hasNewsToRead, player.seasonFinishedRewardSeason) = (false, 0);
            player.secondsUntilDailyMarathonReward = 3600;
            if (!isInLobby)
                player.offerNotificationOverrides = [];
        };
        Enter();
        Server.Prepare = null;
        if (isInLobby)
            UntilOffer();
        Click((isInLobby ? Find("Sale") : FindKit().Object).FindBelow("Buy")!);
        Server.Breaks = request => request is BuyKitForVirtual;
        Confirm();
        Until(() => Message != null, "is told nothing");
        Escape();
        if (restarts)
            Enter();
        Until(() => ServerConnection.Instance.IsAuthed, "no login");
        Wait(1);
        Assert.NotEqual(0, Server.Player.softCurrencySpent);
        if (isInLobby)
            Assert.False(Screen.GetBelow<Newscast>()!.IsOpen);
        Click(FindKit().Object.FindBelow("Buy")!);
        Assert.Null(Message);
        Assert.True(FindKit().Item!.showAlreadyPurchasedOverlay);

        ShopCard FindKit() => FindCard(EShopCategory.Sale, "StarterKit");
    }

    /// <summary>Opens the shop.</summary>
    private ShopCard FindCard(EShopCategory category, string kit)
    {
        ShopScreenMainTab.OpenAndShow(category);
        List<ShopCard> cards = [];
        Until(
            () =>
            {
                Screen.GetAll(cards, Search.Below);
                return cards.Count > 0;
            },
            "no cards"
        );
        Wait(0.5f);
        return cards.Find(card => card.Item?.currentKit?.id.GetName() == kit)!;
    }

    [Fact]
    public void Each_offer_closes_before_the_next_one()
    {
        ShopOfferConfig.Item once = ShopOfferConfig.Instance.offers.Find(offer => offer.isOneTimeOffer)!;
        Server.Prepare = player =>
        {
            GiveNews(player);
            player.isTutorialScenePassed = true;
            (player.hasNewsToRead, player.seasonFinishedRewardSeason) = (false, 0);
            player.secondsUntilDailyMarathonReward = 3600;
            player.matchesCount = 10;
            player.offerNotificationOverrides =
            [
                .. player.offerNotificationOverrides,
                new() { id = "one_time", offerIds = [once.id.value] },
            ];
            player.shopSlots =
            [
                new()
                {
                    id = "offer_notifications",
                    cfg = "_oneTimeOfferMatchesToPlay=4|_numMatchesPlayed=1|lastUpdateDay=0",
                },
            ];
        };
        Enter();
        UntilOffer();
        string first = Title.Value;

        // A no to the question leads back to the offer.
        Click(Find("Sale").FindBelow("Buy")!);
        Assert.True(DialogMessageScreen.IsPrompting);
        Escape();
        Assert.True(IsOffered(first));
        Escape();
        Assert.True(IsOffered(first) && Find("Warning").GetBelow<Image>()!.Color.A > 0);
        Escape();
        Assert.False(Find("Warning").GetBelow<Image>()!.Color.A > 0);
        Escape();
        Click(Find("Warning").Children[^2]);
        UntilOffer();
        Assert.False(IsOffered(first));

        Escape();
        Wait(1);
        Assert.False(Screen.GetBelow<Newscast>()!.IsOpen || DialogMessageScreen.IsShown);
        Escape();
        Assert.Equal(TextsManager.GetText("dialog_message_quit_the_game"), Message);

        static bool IsOffered(string name) =>
            Screen.GetBelow<OneTmeOfferPopup>()!.IsOpen && Title.Value == name;
    }

    private static Text Title => Find("Sale").Find("Title")!.Get<Text>()!;

    /// <summary>
    /// The player changes the selection again before the server's response to the first change, and closes the game after
    /// another one.
    /// </summary>
    [Fact]
    public void Signs_chosen_before_an_answer_came_are_kept()
    {
        Server.Prepare = player => player.isTutorialScenePassed = true;
        Enter();
        EmojiId[] before = [.. Account.SelectedEmoji];
        Server.Delay = 1;
        OpenSigns();
        TakeOut(0);
        GameUI.OpenScreen(UIScreens.MainScreen);
        OpenSigns();
        Assert.Equal(before[0], Account.SelectedEmoji[0]);
        Assert.True(Slots[0].IsEmpty);
        TakeOut(1);
        GameUI.OpenScreen(UIScreens.MainScreen);
        Wait(3);
        Assert.Equal([0, 0, before[2].value], Server.Player.selectedEmoji[..3]);
        Assert.Equal(Server.Player.selectedEmoji, Account.SelectedEmoji.Select(sign => sign.value));

        Server.Delay = 0;
        OpenSigns();
        TakeOut(2);
        App.Quit();
        Frame();
        Enter();
        Assert.Equal([0, 0, 0, before[3].value], Account.SelectedEmoji[..4].Select(sign => sign.value));

        void OpenSigns()
        {
            GameUI.OpenScreen(UIScreens.PlayerScreen);
            GameUI.GetScreen(UIScreens.PlayerScreen)!.OpenTab(PlayerScreen.PlayerScreenTab.EmojiTab);
            Frame();
        }

        void TakeOut(int slot)
        {
            for (int i = 0; i < 2; i++)
                Slots[slot].Object.Get<Button>()!.Clicked.Raise();
        }
    }

    private static EmojiSlot[] Slots
    {
        get
        {
            List<EmojiSlot> slots = [];
            Screen.GetAll(slots, Search.Below);
            return [.. slots];
        }
    }

    [Fact]
    public void The_ways_to_the_regions_are_measured_and_a_choice_by_hand_is_kept()
    {
        using Region near = new("near", 0),
            // Far enough for a busy machine, whose answers from nearby are late, too.
            far = new("far", 300);
        Server.Prepare = player => player.isTutorialScenePassed = true;
        Begin();
        RegionPrioritiesConfig config = RegionPrioritiesConfig.Instance;
        config.regions = [near.Data, far.Data];
        // The real port is fixed, and another program on this machine may use it.
        foreach (Region region in (Region[])[near, far])
            config.Regions[region.Data.name] = [region.EndPoint];
        Click(Root("Popup").Find("Panel/Buttons/Submit")!);
        UntilScreen(UIScreens.MainScreen);
        for (Stopwatch watch = Stopwatch.StartNew(); !IsMeasured(); Frame())
            Assert.True(watch.Elapsed.TotalSeconds < 60, "no measurement");
        Assert.Equal(RegionPrioritiesConfig.Priority.High, near.Data.priority);
        Assert.NotEqual(RegionPrioritiesConfig.Priority.High, far.Data.priority);
        Assert.Empty(Server.Player.manualPriorityRegions);

        bool? isDone = null;
        far.Data.selected = true;
        config.SendChangeRegionRequest(true, success => isDone = success);
        Assert.NotNull(Message);
        Until(() => isDone == true && !DialogMessageScreen.IsShown, "no answer");
        Assert.Equal(["far"], Server.Player.manualPriorityRegions);
        Assert.Equal((false, true), (near.Data.selected, far.Data.selected));

        bool IsMeasured() =>
            Server.Asked.OfType<UpdateRegionPrioritiesRequest>().Any(r => r.RegionPriorities.Count == 2);
    }

    /// <summary>Answers latency probes after some milliseconds.</summary>
    private sealed class Region : IDisposable
    {
        private readonly UdpClient _socket = new(new IPEndPoint(IPAddress.Loopback, 0));

        public readonly RegionPrioritiesConfig.RegionData Data;

        public Region(string name, int delay)
        {
            Data = new() { name = name, pingServerHostName = $"{IPAddress.Loopback}" };
            new Thread(() => Answer(delay)) { IsBackground = true }.Start();
        }

        public IPEndPoint EndPoint => (IPEndPoint)_socket.Client.LocalEndPoint!;

        private void Answer(int delay)
        {
            try
            {
                while (true)
                {
                    IPEndPoint from = new(IPAddress.Any, 0);
                    _socket.Receive(ref from);
                    Thread.Sleep(delay);
                    _socket.Send("pong"u8, from);
                }
            }
            catch (Exception e) when (e is SocketException or ObjectDisposedException) { }
        }

        public void Dispose() => _socket.Dispose();
    }

    private void UntilOffer()
    {
        Newscast news = Screen.GetBelow<Newscast>()!;
        Until(() => news.IsOpen && IsShown("Sale") && !DialogMessageScreen.IsShown, "no offer");
        Wait(0.5f);
    }

    private void LeaveChest()
    {
        for (int i = 0; i < 30 && GameUI.CurrentScreenType == UIScreens.LootboxOpenScreen; i++)
            Escape();
        UntilScreen(UIScreens.MainScreen);
    }

    private static void GiveNews(Game.Meta.Account player, string offered = "RareChestToday")
    {
        (player.completedQuests, player.isMetaTutorialFinished) = ([1, 2, 3], true);
        player.hasNewsToRead = true;
        player.secondsUntilDailyMarathonReward = 0;
        player.seasonFinishedRewardSeason = player.currentLeagueSeason;
        player.seasonFinishedRewardLeague = player.currentLeague;
        player.seasonFinishedRewardSubLeague = player.currentSubLeague;
        int offer = ShopOfferConfig.Instance.offers.Single(item => item.id.GetName() == offered).id.value;
        player.offerNotificationOverrides = [new() { id = "daily_and_display", offerIds = [offer] }];
        player.softCurrency = player.hardCurrency = 10000;
    }

    private static SceneObject Find(string name) => Screen.FindBelow(name)!;

    private static bool IsShown(string name) => Find(name) is { IsActiveInTree: true };
}

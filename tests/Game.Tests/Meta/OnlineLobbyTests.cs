using Engine;
using Game.Meta;
using Game.UI2;

namespace Game.Tests.Meta;

/// <summary>The menus with a server over a real socket. The server applies the rules of the offline account.</summary>
public class OnlineLobbyTests : GameTest
{
    private readonly MetaHost _host = new();
    private readonly SceneObject _meta;
    private Game.Meta.Account _record = null!;

    /// <summary>The connection breaks after the server has handled the next request, before the response is sent.</summary>
    private volatile bool _isResponseLost;

    public OnlineLobbyTests() => _meta = new("Meta");

    private static Account Account => Game.Account.Instance;

    protected override bool IsRealTime => true;

    [Fact]
    public void A_new_player_is_led_to_his_rewards_and_has_what_the_server_has()
    {
        LogIn(isNew: true, () => _record.quests[0].ready = true);

        FollowHint("Quests");
        FollowHint("Claim");
        RunUntil(() => GameUI.CurrentScreenType == UIScreens.LootboxOpenScreen);
        HeroId mira = Account.GetPresetHero(0);
        Assert.Equal((700, 4), (Account.SoftCurrency, Account.GetHeroShards(mira)));
        // Upgrading a hero costs gold when there is a server.
        Assert.Equal(150, Upgrades.Next(GameDataConfig.Instance.GetHero(mira)!, 1).requiredSoftCurrency);

        int cards = 0;
        Account.ClaimDailyReward(rewards => cards = rewards.Length, null);
        RunUntil(() => cards == 2);
        Assert.Equal(_record.softCurrency, Account.SoftCurrency);
        Assert.True(Account.NextDailyRewardTime > Clock.Utc.UtcDateTime.AddHours(19));
        Assert.True(Account.IsReadyQuest(new(3)));
    }

    [Fact]
    public void A_team_whose_change_was_not_confirmed_is_shown_after_the_next_login()
    {
        ExpectError("Failed to change presets (disconnect)");
        LogIn(isNew: false);
        HeroId first = Account.GetPresetHero(0),
            second = Account.GetPresetHero(1);
        GameUI.OpenScreen(UIScreens.CollectionScreen);
        Click(Screen, $"CollectionHeroId_{first.value}");
        _isResponseLost = true;
        Click(Screen, "Second");
        RunUntil(() => DialogMessageScreen.IsPrompting);
        Assert.Equal([first, second], Team());
        RunUntil(() => ServerConnection.Instance.IsAuthed);
        Assert.Equal([second, first], Team());

        static IEnumerable<HeroId> Team() => Shown<HeroCardMini>().Take(2).Select(card => card.HeroData!.id);
    }

    [Fact]
    public void Videos_replace_a_quest_and_add_one()
    {
        FakeVideoAds ads = StartAds();
        LogIn(isNew: false);
        GameUI.OpenScreen(UIScreens.QuestScreen);
        Game.Meta.Account.QuestGroup daily = _record.questGroups.Single(group =>
            group.period == QuestsPoolData.QuestPeriod.Daily
        );
        int old = daily.allQuestIds[0];
        QuestCard card = Shown<QuestCard>().Single(shown => shown.Quest.id.value == old);
        UiElements.ScrollToCentre(Shown<ScrollView>().Single(), card.Object.Get<UiRect>()!);
        Click(card.Object, "Replace");
        Assert.Equal("QUEST_REPLACE_DAILY", ads.Placement);
        new OfflineServer(_record).TryAnswer(new ChangePeriodicQuestRequest { questId = new(old) });
        Watch(ads, new VideoAdReplaceQuestNotificationEvent { account = _record });
        Assert.DoesNotContain(Shown<QuestCard>(), shown => shown.Quest.id.value == old);
        Assert.Contains(Shown<QuestCard>(), shown => shown.Quest.id.value == daily.allQuestIds[0]);

        daily.allQuestIds = [];
        _host.Tell(new AccountChangedEvent { account = _record });
        RunUntil(() => Shown<QuestCard>().Exists(shown => shown.Quest.id.value == 0));
        Click(Shown<QuestCard>().Single(shown => shown.Quest.id.value == 0).Object, "Watch");
        Assert.Equal("QUEST_ADD_DAILY", ads.Placement);
        int added = _record.quests.First(quest => quest.period == daily.period).id;
        daily.allQuestIds = [added];
        Watch(ads, new VideoAdAddQuestNotificationEvent { account = _record });
        Assert.Contains(Shown<QuestCard>(), shown => shown.Quest.id.value == added);
    }

    [Fact]
    public void Quests_that_the_server_repeats_are_shown_once()
    {
        LogIn(isNew: false, () =>
        {
            foreach (Game.Meta.Account.QuestGroup group in _record.questGroups)
                group.allQuestIds = [.. group.allQuestIds, .. group.allQuestIds];
            _record.questGroups = [.. _record.questGroups, .. _record.questGroups];
        });
        GameUI.OpenScreen(UIScreens.QuestScreen);
        int[] shown = [.. Shown<QuestCard>().Select(card => card.Quest.id.value)];
        Assert.NotEmpty(shown);
        Assert.Equal(shown.Distinct(), shown);
    }

    [Fact]
    public void A_video_doubles_the_pay_of_a_match_once()
    {
        FakeVideoAds ads = StartAds();
        LogIn(isNew: false);
        Game.Meta.Account after = Account.ToRecord();
        after.softCurrency += 84;
        MatchDoneEvent.LatestMatchResult = new()
        {
            previousAccount = Account.ToRecord(),
            non_preminum_reward_account = after,
            players = [new() { playerId = "p1" }],
        };
        PostmatchScreenRewardsTab.Reset();
        GameUI.OpenScreen(UIScreens.PostmatchScreen);
        RunUntil(() => IsWritten("+84") && !Shown<Button>().Exists(button => button.Object.Name == "Skip"));

        Click(Screen, "Video");
        Assert.Equal("POSTMATCH", ads.Placement);
        _record.softCurrency += 2 * 84;
        Watch(ads, new VideoAdPostMatchNotificationEvent { account = _record });
        RunUntil(() => IsWritten("+168") && IsWritten("668"));
        Assert.Equal(_record.softCurrency, Account.SoftCurrency);
        Assert.DoesNotContain(Shown<Button>(), button => button.Object.Name == "Video");
    }

    [Fact]
    public void An_offer_that_the_server_names_pops_up_once_a_day()
    {
        int offer = ShopOfferConfig
            .Instance.offers.Single(item => item.id.GetName() == "RareChestToday")
            .id.value;
        LogIn(isNew: false, () =>
        {
            _record.offerNotificationOverrides = [new() { id = "daily_and_display", offerIds = [offer] }];
            // It was shown yesterday.
            _record.offerNotificationsUpdateCounter = 8;
            _record.shopSlots =
            [
                new() { id = "offer_notifications", cfg = $"lastUpdateDay=8|_offersShown={offer}" },
            ];
        });
        RunUntil(() => Shown<Newscast>().Single().IsOpen && !DialogMessageScreen.IsShown);
        Shown<OneTmeOfferPopup>().Single().ShowWarning();
        RunUntil(() => !Shown<Newscast>().Single().IsOpen);

        ShopNotificationsManager offers = ShopNotificationsManager.Instance;
        ShopNotificationsManager.CheatOfferInterval();
        Assert.Null(offers.GetUsualOfferToShow());
        ShopNotificationsManager.CheatNextDay();
        Assert.Equal(offer, offers.GetUsualOfferToShow()?.id.value);
    }

    [Fact]
    public void A_news_post_leads_to_the_screen_that_it_names()
    {
        LogIn(isNew: false, () => _record.hasNewsToRead = true);
        RunUntil(() => IsWritten("Everything must go."));
        Click(Shown<NewsScreen>().Single().Object, "More");
        Assert.Equal(UIScreens.ShopScreen, GameUI.CurrentScreenType);
    }

    private void LogIn(bool isNew, Action? prepare = null)
    {
        LaunchParams.Init(offline: false, server: false);
        _record = Account.ToRecord();
        _record.playerId = "p1";
        if (!isNew)
        {
            (_record.completedQuests, _record.isMetaTutorialFinished) = ([1, 2, 3], true);
            _record.secondsUntilDailyMarathonReward = 3600;
        }
        new OfflineServer(_record).Renew();
        prepare?.Invoke();
        // The callback runs on another thread, and catalogues may only be used on the main thread.
        _host.Answer = (type, question, answer) =>
        {
            TaskCompletionSource<bool> answered = new();
            App.Post(() => answered.SetResult(Answer(type, question, answer)));
            return answered.Task.Wait(TimeSpan.FromSeconds(10)) && answered.Task.Result;
        };
        _meta.Add<ServerConnection>().Connect(0, _host.Address + "/");
        _ = ClientManager.Instance;
        RunUntil(() => Account.PlayerId == "p1");
        Scenes.Load("Lobby");
        Run(0.5f);
        // An answer that changes the account scrolls lists back to their start.
        RunUntil(() => !ServerConnection.Instance.IsBusy);
    }

    private static FakeVideoAds StartAds()
    {
        FakeVideoAds ads = new();
        IronSourceManager.Service = ads;
        ServicesConfig.Instance.adsKey = ServicesConfig.Instance.adsTestKey = "k3y";
        Prefs.Set(PrelaunchScene.ConsentKey, 1);
        _ = IronSourceManager.Instance;
        return ads;
    }

    /// <summary>Watches a video; the dialog stays until the server has confirmed it.</summary>
    private void Watch(FakeVideoAds ads, AbstractEvent notice)
    {
        ads.End();
        ads.Close();
        Assert.True(DialogMessageScreen.IsShown);
        _host.Tell(notice);
        RunUntil(() => !DialogMessageScreen.IsShown);
    }

    private static SceneObject Screen => GameUI.GetScreen(GameUI.CurrentScreenType)!.Object;

    private static List<T> Shown<T>()
        where T : Component
    {
        List<T> found = [];
        Screen.GetAll(found, Search.Below, false);
        return found;
    }

    private static bool IsWritten(string words) => Shown<Text>().Exists(text => text.Value == words);

    /// <summary>Fails if another object covers the button.</summary>
    private static void Click(SceneObject within, string name)
    {
        Run(0.5f);
        List<Button> buttons = [];
        within.GetAll(buttons, Search.Below, false);
        Button button = buttons.Single(found => found.Object.Name == name);
        Graphic? hit = UiLayout.Hit(TestDesktop.Middle(button.Object));
        Assert.Same(button.Object, hit?.Object);
        Assert.True(button.IsInteractable);
        button.Clicked.Raise();
    }

    private bool Answer(RequestType type, Wire question, Wire answer)
    {
        AbstractResponse? simple = type switch
        {
            RequestType.Auth => new AuthRequest.Response { account = _record },
            RequestType.Ping => new PingRequest.Response(),
            RequestType.ListFriends => new ListFriendsRequest.Response(),
            _ => null,
        };
        if (simple != null)
        {
            simple.List(answer);
            return true;
        }
        if (type == RequestType.GetNews)
        {
            GetNewsRequest.Response news = new();
            news.news.posts = [new() { text = "Everything must go.", menu = "shop" }];
            news.List(answer);
            return true;
        }
        AbstractRequest? request = type switch
        {
            RequestType.ClaimQuestReward => new ClaimQuestRewardRequest(),
            RequestType.ClaimDailyReward => new ClaimDailyRewardRequest(),
            RequestType.UpdateAccountByTimer => new UpdateAccountByTimerRequest(default, ""),
            RequestType.UpdatePresets => new UpdatePresetsRequest(),
            _ => null,
        };
        request?.List(question);
        if (request == null || !new OfflineServer(_record).TryAnswer(request))
            return false;
        if (_isResponseLost)
        {
            _isResponseLost = false;
            _host.Close(1001);
            return false;
        }
        request.GetResponse().List(answer);
        return true;
    }

    private void FollowHint(string button)
    {
        List<TutorialIndicator> hints = [];
        RunUntil(() =>
        {
            hints.Clear();
            GameUI.GetScreen(GameUI.CurrentScreenType).OrNull()?.Object.GetAll(hints, Search.Below, false);
            return hints.Exists(hint => hint.IsOn);
        });
        SceneObject shown = Assert.Single(hints, hint => hint.IsOn).Object;
        Assert.Equal(button, shown.Name);
        Run(0.5f);
        shown.Get<Button>()!.Clicked.Raise();
    }

    public override void Dispose()
    {
        _meta.DestroyNow();
        _host.Dispose();
        IronSourceManager.Service = null;
        ServicesConfig.Instance.adsKey = ServicesConfig.Instance.adsTestKey = "";
        base.Dispose();
    }
}

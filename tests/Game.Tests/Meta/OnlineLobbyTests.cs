using System.Diagnostics;
using Engine;
using Game.Meta;
using Game.UI;
using Game.UI2;

namespace Game.Tests.Meta;

/// <summary>The menus over a real socket. The server keeps its record by the rules of the offline office.</summary>
public class OnlineLobbyTests : GameTest
{
    private readonly MetaHost _host = new();
    private readonly SceneObject _meta;
    private Game.Meta.Account _record = null!;

    public OnlineLobbyTests() => _meta = new("Meta");

    private static Account Account => Game.Account.Instance;

    [Fact]
    public void A_new_player_is_led_to_his_rewards_and_has_what_the_server_has()
    {
        LaunchParams.Init(offline: false, server: false);
        _record = Account.ToRecord();
        _record.playerId = "p1";
        new OfflineOffice(_record).Renew();
        _record.quests[0].ready = true;
        // Catalogues belong to the main thread.
        _host.Answer = (type, question, answer) =>
        {
            TaskCompletionSource<bool> answered = new();
            App.Post(() => answered.SetResult(Answer(type, question, answer)));
            return answered.Task.Wait(TimeSpan.FromSeconds(10)) && answered.Task.Result;
        };
        _meta.Add<ServerConnection>().Connect(0, _host.Address + "/");
        RunUntil(() => Account.PlayerId == "p1");
        Scenes.Load("Lobby");
        Run(0.5f);

        FollowHint("Quests");
        FollowHint("Claim");
        RunUntil(() => GameUI.CurrentScreenType == UIScreens.LootboxOpenScreen);
        HeroId mira = Account.GetPresetHero(0);
        Assert.Equal((700, 4), (Account.SoftCurrency, Account.GetHeroShards(mira)));
        // With a server a hero's level has its price.
        Assert.Equal(150, Upgrades.Next(GameDataConfig.Instance.GetHero(mira)!, 1).requiredSoftCurrency);

        int cards = 0;
        Account.ClaimDailyReward(rewards => cards = rewards.Length, null);
        RunUntil(() => cards == 2);
        Assert.Equal(_record.softCurrency, Account.SoftCurrency);
        Assert.True(Account.NextDailyRewardTime > Clock.Utc.UtcDateTime.AddHours(19));
        Assert.True(Account.IsReadyQuest(new(3)));
        Assert.DoesNotContain(Logged, entry => entry.Kind >= LogKind.Error);
    }

    private bool Answer(RequestType type, Wire question, Wire answer)
    {
        if (type is RequestType.Auth or RequestType.Ping)
        {
            AbstractResponse greeting =
                type == RequestType.Auth
                    ? new AuthRequest.Response { account = _record }
                    : new PingRequest.Response();
            greeting.List(answer);
            return true;
        }
        AbstractRequest? request = type switch
        {
            RequestType.ClaimQuestReward => new ClaimQuestRewardRequest(),
            RequestType.ClaimDailyReward => new ClaimDailyRewardRequest(),
            RequestType.UpdateAccountByTimer => new UpdateAccountByTimerRequest(default, ""),
            _ => null,
        };
        request?.List(question);
        if (request == null || !new OfflineOffice(_record).TryAnswer(request))
            return false;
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

    private void RunUntil(Func<bool> done)
    {
        for (var watch = Stopwatch.StartNew(); !done(); Thread.Sleep(1))
        {
            Assert.True(
                watch.Elapsed.TotalSeconds < 20,
                string.Join('\n', Logged.TakeLast(8).Select(entry => entry.Text))
            );
            App.Frame(0.01f);
        }
    }

    public override void Dispose()
    {
        _meta.DestroyNow();
        _host.Dispose();
        LaunchParams.Forget();
        base.Dispose();
    }
}

using Engine;
using KNet;

namespace Game.Tests.Session;

/// <summary>
/// However a battle is broken off, nothing of it lasts into the lobby or the next battle. These tests don't know what is
/// right: they compare everything that the player sees and hears, and the state of the battle, with the first time in a
/// fresh game.
/// </summary>
public sealed class EveryTimeTests : BattleScreenTest
{
    private static BattleManager Battle => BattleManager.Instance;
    private static Game.Character Hero => Battle.LocalCharacter!;

    private static HashSet<string> Perceive()
    {
        HashSet<string> found =
        [
            $"screen {GameUI.CurrentScreenType}",
            $"time × {Clock.Scale}",
            $"pointer is captured: {Pointers.IsCaptured}",
            $"camera at {UIManager.Instance.GameCamera.OrNull()?.Object.Position:0.00}",
        ];
        List<SoundSource> sources = [];
        Scenes.FindAll(sources);
        foreach (SoundSource source in sources.Where(source => source.IsPlaying))
            found.Add($"sound {source.Sound!.AssetName} {Mixer.Loudness(source)}");
        DrawOrder order = new();
        order.Gather();
        foreach (DrawItem item in order.Items)
        {
            Graphic graphic = item.Graphic;
            float alpha = item.Alpha * graphic.Color.A * graphic.Tint.A;
            if (alpha > 0.02f)
                found.Add($"{PathOf(graphic.Object)} {alpha:0.0} {(graphic as Text)?.Value}");
        }
        // Abilities are only described when a hero first enters a battle.
        found.RemoveWhere(line => line.Contains("/Panels/Hints"));
        List<AbstractSyncComponent> states = [];
        Scenes.FindAll(states);
        foreach (AbstractSyncComponent state in states)
            found.Add($"{PathOf(state.Object)} {DescribeState(state)}");
        return found;
    }

    private static string PathOf(SceneObject part) =>
        part.Parent.Exists() ? $"{PathOf(part.Parent)}/{part.Name}" : part.Name;

    private static void AssertSame(string after, HashSet<string> first, HashSet<string> now)
    {
        string[] changes =
        [
            .. first.Except(now).Select(line => $"missing: {line}"),
            .. now.Except(first).Select(line => $"new: {line}"),
        ];
        Assert.True(changes.Length == 0, $"{after}\n{string.Join('\n', changes.Take(20))}");
    }

    private HashSet<string> StartInLobby()
    {
        App.Start(
            new AppOptions
            {
                Seed = 5,
                Data = Data,
                Desktop = _desktop,
            }
        );
        Scenes.Load("LaunchData", true);
        Scenes.Load("Lobby");
        Run(3);
        return Perceive();
    }

    /// <summary>The first seconds of a battle that is entering or about to.</summary>
    private HashSet<string> Begin()
    {
        // With the same random numbers, the same happens.
        foreach (Rng numbers in (Rng[])[Rng.Shared, Rng.Free, Rng.Effects])
            numbers.Seed(1);
        RunUntil(() => ClientManager.Instance.State == ClientState.Playing);
        Run(1.5f);
        return Perceive();
    }

    private HashSet<string> Enter(string level)
    {
        LevelId id = LevelsConfig.Instance.levels.First(l => l.id.GetName() == level).id;
        ClientManager.Instance.EnterOfflineMatch(id, TeamId.GANG, false);
        return Begin();
    }

    private static void Die(float seconds)
    {
        Kill(Hero, Battle.Players.First(player => player.teamId != Hero.GetTeamId()).ActiveAvatar);
        Run(seconds);
    }

    private static void Finish(float seconds)
    {
        Battle.DebugFinishBattle(TeamId.GANG);
        Run(seconds);
    }

    [Fact]
    public void Every_battle_and_every_return_to_the_lobby_is_like_the_first()
    {
        HashSet<string> lobby = StartInLobby();
        // What the player earns shows in the lobby.
        Game.Meta.Account account = Host.MetaServer.Copy(Account.Instance.ToRecord());
        HashSet<string> battle = Enter("Dockyard");
        (string After, Action BreakOff)[] moments =
        [
            ("a death", () => Die(0.5f)),
            ("the choice of a hero", () => Die(2)),
            ("an end", () => Finish(1)),
            ("an end that fades out", () => Finish(2.3f)),
            ("a result", () => Finish(9)),
            ("an end just after a death", () =>
            {
                Die(0.5f);
                Finish(1);
                Assert.Equal(UIScreens.HUDScreen, GameUI.CurrentScreenType);
            }),
            ("a death just after the end", () =>
            {
                Finish(2);
                Die(1.5f);
                Assert.Equal(UIScreens.VictoryScreen, GameUI.CurrentScreenType);
            }),
            ("abilities, a question and waiting news", () =>
            {
                Tap(Key.Tab);
                Tap(Key.Q);
                Tap(Key.E);
                for (int seconds = 30; seconds > 27; seconds--)
                    Battle.SendGameModeNotification(EGameModeNotification.MatchEnding, args: [$"{seconds}"]);
                Tap(Key.Escape);
                Run(0.3f);
            }),
        ];
        foreach ((string after, Action breakOff) in moments)
        {
            LeaveAfter(breakOff);
            Run(3);
            AssertSame($"The lobby after {after}", lobby, Perceive());
            AssertSame($"The battle after {after}", battle, Enter("Dockyard"));
        }
        // Three seconds after the end, the result has silenced everything.
        LeaveAfter(() => Finish(3));
        AssertSame("The next battle without a pause", battle, Enter("Dockyard"));

        void LeaveAfter(Action breakOff)
        {
            breakOff();
            account.version = Account.Instance.ToRecord().version;
            Account.Instance.Init(Host.MetaServer.Copy(account), true);
            ClientManager.Instance.LeaveMatch(false);
        }
    }

    [Fact]
    public void Every_attempt_at_the_tutorial_is_like_the_first()
    {
        StartInLobby();
        HashSet<string> first = Enter("Orientation");
        Die(1);
        RunUntil(() => ClientManager.Instance.State == ClientState.EnteringOfflineMatch);
        AssertSame("The attempt after a death", first, Begin());
        ClientManager.Instance.LeaveMatch(false);
        Enter("Dockyard");
        Finish(3);
        ClientManager.Instance.LeaveMatch(false);
        AssertSame("The attempt right after a result", first, Enter("Orientation"));
    }
}

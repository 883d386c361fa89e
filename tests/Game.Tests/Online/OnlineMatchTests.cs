using System.Numerics;
using Engine;
using Host;
using KNet;
using Xunit.Abstractions;

namespace Game.Tests.Online;

/// <summary>Whole matches between a host with nine bots and a client.</summary>
public sealed class OnlineMatchTests(ITestOutputHelper output) : OnlineTest
{
    /// <summary>Metres.</summary>
    private const float Tolerance = 0.3f;

    /// <summary>Seconds.</summary>
    private const float LongestMatch = 600;

    [Fact]
    public void Host_and_client_play_a_match_to_its_end()
    {
        Join(new());
        Assert.Equal(
            9,
            Battle
                .Characters.Where(c => c.battleLogic.isBot)
                .DistinctBy(c => c.battleLogic.playerIndex)
                .Count()
        );
        int killScreens = 0;
        Session.OnShowKillScreen += _ => killScreens++;
        PlayToTheEnd();

        Assert.Equal(Sorted(HostKills), Sorted(ClientKills));
        int[] own = [.. Battle.Characters.Where(c => c.battleLogic.isLocal).Select(NetworkIdentity.IdOf)];
        Assert.Equal(HostKills.Count(kill => own.Contains(kill.Victim)), killScreens);
        AssertAgreement(Seen);
    }

    [Fact]
    public void They_do_so_on_a_bad_network()
    {
        Join(new() { Roster = [Mira] }, loss: 0.05, delay: 100, jitter: 30);
        PlayToTheEnd();

        Assert.Equal(Sorted(HostKills), Sorted(ClientKills));
        AssertAgreement(Seen);
    }

    [Fact]
    public void Who_drops_out_for_five_seconds_comes_back_and_plays_on()
    {
        Join(new() { Roster = [Mira] }, loss: 0.05, delay: 100, jitter: 30);
        Play(30);
        Road.IsCut = true;
        Play(5);
        Assert.Equal(ClientState.ConnectingToGameServer, Session.State);
        Road.IsCut = false;
        PlayUntil(() => Session.State == ClientState.Playing, 5);
        Play(2);
        int missed = HostKills.Count;
        PlayToTheEnd();

        Assert.NotEmpty(HostKills[missed..]);
        Assert.Subset(ClientKills.ToHashSet(), HostKills[missed..].ToHashSet());
        Assert.Subset(HostKills.ToHashSet(), ClientKills.ToHashSet());
        AssertAgreement(Seen);
    }

    [Fact]
    public void Two_players_see_the_same_battle_and_one_may_leave()
    {
        Join(new() { Roster = [Mira, SecondPlayer.Id] }, loss: 0.05, delay: 100, jitter: 30);
        Comparison seenByOther = Seen.ForAnotherClient();
        using (SecondPlayer other = new(Path.Combine(Data, "other"), Host))
        {
            double end = Clock.Real + 40;
            PlayUntil(
                () =>
                {
                    if (other.Frame(FrameTime) is { } shown)
                        seenByOther.Compare(shown);
                    return Clock.Real > end;
                },
                41
            );
            AssertNone(other.Errors);
        }
        AssertAgreement(seenByOther);
        Play(10);
        AssertAgreement(Seen);
    }

    /// <summary>Ten heroes play in each match, so that the cases together cover every hero several times.</summary>
    [Theory]
    [InlineData("OldTown", 0)]
    [InlineData("NewYard", 10)]
    [InlineData("FerryTerminal", 2)]
    [InlineData("LostLuggage", 12)]
    [InlineData("Depot", 4)]
    [InlineData("RingRoad", 14)]
    [InlineData("TaxSeason", 6)]
    [InlineData("ParadeDay", 16)]
    public void Every_mode_hero_and_vehicle_shows_on_clients(string level, int firstHero)
    {
        Join(
            new()
            {
                Level = level,
                Roster = [Mira],
                FirstHero = firstHero,
            }
        );
        NetworkIdentity[] identities = Utils.SceneObjectUtils.FindAllObjects<NetworkIdentity>();
        Assert.NotEmpty(identities);
        AssertNone(
            identities
                .Where(i => i.objectId == NetworkIdentity.NoId)
                .Select(i => $"{i.Object.Name} has no id: its root is switched off")
        );
        Play(2);
        // Passengers need a driver; guns are tested while their vehicle is still in the open.
        var seats = NetworkEnviroment.World.GetComponents<Controllable>()!.Where(s => s is not PassengerSeat);
        foreach (
            Controllable seat in seats.DistinctBy(s => (s.Type, s.GetType())).OrderBy(s => s is DriverSeat)
        )
            Ride(seat);
        PlayUntil(() => Clock.Real > 40 || Session.State != ClientState.Playing, 40);
        AssertAgreement(Seen);
    }

    [Fact]
    public void A_phrase_comes_back_from_the_host()
    {
        Join(new());
        (EmojiId, Game.Character?) heard = default;
        Battle.OnChatWheelMessage += (phrase, speaker) => heard = (phrase, speaker);
        Battle.SendChatwheelMessage(new(2));
        Assert.Equal(default, heard);
        Play(1);
        Assert.Equal((new(2), Battle.LocalCharacter), heard);
    }

    [Fact]
    public void An_idle_player_is_warned_until_he_falls_and_then_sent_away()
    {
        Join(new() { Roster = [Mira], FirstHero = 0 });
        // Keeps the bots away.
        Host.Perform(new("LastBus"));
        Play(0.5f, _ => Session.SendInput(new() { speed = 1 }, default));
        PlayUntil(() => Session.AfkWarningActive, 22, Rest);
        Host.KillHumans();
        Play(0.5f, Rest);
        Assert.Equal((false, false), (Battle.IsLocalPlayerAlive, Session.AfkWarningActive));

        PlayUntil(() => Battle.IsLocalPlayerAlive, 30, Rest);
        PlayUntil(() => Session.AfkWarningActive, 22, Rest);
        PlayUntil(() => Session.State == ClientState.Idle, 16, Rest);

        static void Rest(Game.Character _) => Session.SendInput(default, default);
    }

    [Fact]
    public void A_finished_match_waits_for_its_result_without_the_host()
    {
        Join(new() { Roster = [Mira] });
        Host.Finish(TeamId.SWAT);
        PlayUntil(() => Session.State == ClientState.PlayingFinishedGame, 1);
        Road.IsCut = true;
        PlayUntil(
            () => Session.State == ClientState.WaitingGameResult,
            GameServerConfig.Instance.finishedMatchDuration + 1
        );
        Assert.False(NetworkEnviroment.IsActive);
        AssertNone(Errors);
    }

    [Fact]
    public void The_sixth_loss_of_the_host_ends_the_match()
    {
        ExpectError("Too many reconnects in one match");
        Join(new() { Roster = [Mira] });
        for (int loss = 1; loss <= 5; loss++)
        {
            Session.HandleGameServerDisconnect("Disconnect", null);
            Assert.Equal(ClientState.PreparingMatch, Session.State);
            PlayUntil(() => Session.State == ClientState.Playing, 10);
        }
        Session.HandleGameServerDisconnect("Disconnect", null);
        Assert.Equal(ClientState.Idle, Session.State);
        Assert.Equal(["Too many reconnects in one match"], Errors);
    }

    private void Ride(Controllable seat)
    {
        PlayUntil(() => Battle.IsLocalPlayerAlive, 30);
        Host.BringTo(seat.NetworkIdentity!.objectId);
        Play(0.5f, _ => Session.SendInput(default, default));
        Game.Character own = Battle.LocalCharacter!;
        Session.SendInput(default, new() { contextButton = true });
        Play(3, _ => { });
        Assert.True(own.controllable.sync.isInside, $"stays outside {seat.Object.Name} of {seat.Root.Name}");
        seat = own.CurrentControllable!;
        Vector3 start = seat.Root.Position;
        Play(2, _ =>
            Session.SendInput(
                new() { speed = 1, direction = seat.Root.Angles.Y },
                new() { firstAbilityButton = seat is not DriverSeat }
            )
        );
        Assert.True(
            seat is not DriverSeat || Vector3.Distance(start, seat.Root.Position) > 1,
            $"{seat.Root.Name} stands"
        );
        Play(1, _ => Session.SendInput(default, default));
        Session.SendInput(default, new() { contextButton = true });
        PlayUntil(() => own.CurrentControllable == null, 8, _ => { });
    }

    /// <summary>The length depends on the bots and the rules of the mode.</summary>
    private void PlayToTheEnd()
    {
        PlayUntil(() => Session.State == ClientState.PlayingFinishedGame, LongestMatch);
        Play(2);
        Moment host = Seen.LastOfHost;
        Assert.NotEqual(TeamId.NONE, host.Winner);
        Assert.Equal(
            (host.Winner, host.GangScore, host.SwatScore),
            (Battle.WinnerTeam, Battle.GangScore, Battle.SwatScore)
        );
        Assert.True(HostKills.Count > 10, "hardly a fight");
    }

    private void AssertAgreement(Comparison seen)
    {
        AssertNone(Errors);
        AssertNone(seen.Disagreements);
        string figures = $"{seen.Places} places compared, the worst is {seen.Worst}";
        output.WriteLine(figures);
        Assert.True(seen.Places > 1000 && seen.Worst.Distance <= Tolerance, figures);
    }

    private static List<Kill> Sorted(List<Kill> kills) =>
        [.. kills.OrderBy(k => (k.Victim, k.Killer, k.Cause))];
}

using System.Numerics;
using Engine;
using KNet;

namespace Game.Tests.Online;

/// <summary>Players who drop out, leave, are idle or join others during a match.</summary>
public sealed class OnlineSessionTests : OnlineTest
{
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
    public void Who_comes_back_sees_the_bodies_of_those_who_have_died_meanwhile()
    {
        Join(new() { Roster = [Mira] });
        Play(1);
        Road.IsCut = true;
        Host.KillHumans();
        Play(5);
        Road.IsCut = false;
        PlayUntil(() => Session.State == ClientState.Playing, 5);
        Play(1);
        CharacterRagdoll body = Scenes.Find<CharacterRagdoll>()!;
        Assert.NotNull(body.Outfit);
        Emitter papers = body.Object.GetBelow<Emitter>()!;
        Assert.InRange(Vector3.Distance(papers.Object.Position, body.hips.Position), 0, 1);
    }

    [Fact]
    public void Who_comes_back_finds_every_part_of_the_level_in_its_place()
    {
        Join(new() { Level = "FerryTerminal", Roster = [Mira] });
        string[] before = FindParts();
        Session.HandleGameServerDisconnect("Disconnect", null);
        PlayUntil(() => Session.State == ClientState.Playing, 10);
        Assert.Equal(before, FindParts());

        static string[] FindParts()
        {
            List<SyncTransformComponent> parts = [];
            Scenes.FindAll(parts);
            return
            [
                .. parts.Select(part => $"{part.Object.Parent.OrNull()?.Name}/{part.Object.Name}").Order(),
            ];
        }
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

    [Fact]
    public void After_a_long_frame_the_battle_is_not_shown_later_than_before()
    {
        Join(new());
        Play(2);
        int before = Seen.LastOfHost.Time - NetworkEnviroment.World.ShownTime;
        Frame(1);
        Assert.InRange(Seen.LastOfHost.Time - NetworkEnviroment.World.ShownTime - before, -30, 30);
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

    /// <summary>The client's clock follows the last samples of latency and packets. A few of them would make it jerk.</summary>
    [Fact]
    public void A_connection_is_measured_over_the_same_time_at_a_high_frame_rate()
    {
        const int old = 1000;
        Join(new());
        NetworkInfo info = NetworkEnviroment.Info;
        for (int i = 0; i < 30; i++)
        {
            info.Latency.Add(old);
            info.PacketsCount.Add(old);
        }
        for (int i = 0; i < 60; i++)
            Frame(0.001f);
        Play(0.1f);
        Assert.True(info.Latency.Median > old / 2);
        Assert.True(info.PacketsCount.Median > old / 2);
    }
}

/*
 * Bombards a running battle with mutated packets, once from a rogue client against the host, and
 * once from a stranger and from the host against the client. Both tests give a PacketMutator
 * well-formed samples, feed a burst at a time to the peer under test, and leave repetition to
 * AssertHarmless, which demands that no exception is logged and that memory stops growing. The
 * host test also compares a description of the battle without the rogue before and after, and the
 * client test checks that the client is still active at the end.
 */
using Engine;
using Host;
using KNet;

namespace Game.Tests.Online;

/// <summary>Fuzzes client and host with random and mutated packets during a real battle.</summary>
public sealed class HostilePacketTests : OnlineTest
{
    private const int Packets = 100_000;

    /// <summary>Packets between two frames.</summary>
    private const int Burst = 100;

    /// <summary>Bytes that may stay allocated after all packets together.</summary>
    private const int Leftover = 300_000;

    [Fact]
    public void A_host_is_not_harmed_nor_is_anybody_but_the_sender()
    {
        const int mira = 1,
            rogue = 2;
        using GameServer server = new(new() { Roster = [Mira, "rogue"], Port = null });
        ServerEntity peer = NetworkEnviroment.Server;
        Enter(mira, Mira);
        Enter(rogue, "rogue");
        for (int step = 0; step < 300; step++)
            server.Step();
        Assert.True(Battle.IsGameStarted);
        // The last sample claims Mira's player id with the rogue's session, an attempt to take
        // over her place.
        PacketMutator mutator = new([
            PacketMutator.Pack(
                new PlayerInputMessage { input = new() { speed = 1 } },
                new LatencyInfoMessage()
            ),
            PacketMutator.Pack(
                new PlayerActionInputMessage(),
                new PacketConfirmationMessage { packetTime = 3000 }
            ),
            PacketMutator.Pack(
                new PresetSelectedMessage { presetIndex = 2 },
                new GotoBattleOnRespawnScreenMessage()
            ),
            PacketMutator.Pack(new ChatWheelMessage(), new DebugMessage { debugCmd = "finish_match" }),
            PacketMutator.Pack(new SyncWorldStateReadyMessage(), new SyncWorldStateSuccessMessage()),
            PacketMutator.Pack(
                new PlayerAuthMessage { playerId = Mira, playerSessionId = MatchPlan.SessionOf("rogue") }
            ),
        ]);
        string before = DescribeOthers();

        // The battle is paused, so that any change must come from a packet.
        AssertHarmless(() =>
        {
            for (int i = 0; i < Burst; i++)
            {
                // A packet can cost the rogue its login. Without a new one, the rest of the round
                // would only test an unknown connection.
                if (peer.GetPlayerId(rogue) == null)
                    Enter(rogue, "rogue");
                mutator.Feed(peer, rogue);
            }
            peer.FixedUpdate();
        });
        Assert.Equal(before, DescribeOthers());

        for (int step = 0; step < 100; step++)
            server.Step();
        AssertNone(Exceptions);

        void Enter(int connection, string id)
        {
            peer.OnConnect(connection);
            byte[] auth = PacketMutator.Pack(
                new PlayerAuthMessage { playerId = id, playerSessionId = MatchPlan.SessionOf(id) }
            );
            peer.OnDataReceived(connection, auth, auth.Length);
        }

        // Whatever is put in here must stay constant while no step runs. The rogue's own player is
        // left out, because packets from that connection may change it.
        string DescribeOthers() =>
            $"{peer.GetPlayerId(mira)} {peer.IsPlayerSynced(Mira)} {Battle.GangScore} {Battle.SwatScore} {Battle.IsGameFinished}"
            + string.Concat(
                Battle
                    .Players.Where(p => p.id != "rogue")
                    .Select(p =>
                        $"\n{p.id} {p.activePreset} {p.playerWantsRespawn} {p.forceAiControlled} {p.lastInput.Describe()} "
                        + $"{p.ActiveAvatar.Object.Position} {p.ActiveAvatar.Health.GetValue()} {p.ActiveAvatar.battleLogic.sync.Describe()}"
                    )
            );
    }

    [Fact]
    public void A_client_is_not_harmed_and_believes_no_stranger()
    {
        const int host = 1,
            stranger = 2;
        Join(
            new()
            {
                Level = "RingRoad",
                Roster = [Mira],
                FirstHero = 0,
            }
        );
        List<byte[]> real = [];
        // Real packets of 20 seconds serve as samples. The handler is removed before the fuzzing,
        // or the list would go on growing and count as leaked memory.
        Road.OnHostPacket += real.Add;
        Play(20);
        Road.OnHostPacket -= real.Add;
        PacketMutator mutator = new([
            .. real.Where(packet => packet.Length > 0),
            PacketMutator.Pack(new SelectPresetMessage(), new PlayerStateValueMessage(), new PatchMessage()),
            PacketMutator.Pack(new GameModeNotificationMessage { args = { "one" } }, new GamePlayFxMessage()),
            PacketMutator.Pack(new ServerPlayerStatsMessage(), new DebugMessageResponse()),
            PacketMutator.Pack(new SpawnMessage(), new SyncWorldStateMessage(), new WaitGameStartMessage()),
        ]);
        ClientEntity peer = NetworkEnviroment.Client;

        Logger.EnableLogging = false;
        // These packets come from a connection that is not the host's, so client and host must
        // still agree after them and a second of play.
        for (int i = 0; i < 1000; i++)
            mutator.Feed(peer, stranger);
        Play(1);
        AssertNone(Seen.Disagreements);

        // Effects run to their end, while too little real time passes for the host to time the player out.
        Clock.Scale = 30;
        GameServerConfig.Instance.finishedMatchDuration = float.MaxValue;
        AssertHarmless(() =>
        {
            for (int i = 0; i < Burst; i++)
                mutator.Feed(peer, host);
            ShowAllThatWaits();
            Host.RunTo(Clock.Real);
            Road.Carry(Clock.Real);
            // A round makes 1,000 such calls, which is one second of real time, while effects
            // advance by about 30 seconds.
            App.Frame(0.001f);
        });
        Assert.True(peer.IsActive, $"the client has left early: {Session.State}");
    }

    /// <summary>A corrupted timestamp can be a quarter of an hour ahead.</summary>
    private static void ShowAllThatWaits()
    {
        // The clock jumps ahead for a single world update, which makes due what is scheduled for
        // later, and is set back before the host and the frame run.
        TimeManager clock = NetworkEnviroment.TimeManager;
        int now = clock.CurrentTime;
        clock.CurrentTime = 2 * NetworkEnviroment.Settings.MaxGameTime;
        NetworkEnviroment.World.Update();
        clock.CurrentTime = now;
    }

    private IEnumerable<string> Exceptions =>
        Logged
            .Where(line => line.Kind == LogKind.Exception)
            .Select(line => $"{line.Text}\n{line.Trace}")
            .Distinct();

    /// <summary>Pools and the battle's history grow to their limits at first; a leak would grow in every round.</summary>
    private void AssertHarmless(Action feedBurst)
    {
        Logger.EnableLogging = false;
        List<long> growths = [];
        // Only the last round counts. Growths of 2,000,000 and then 200,000 bytes end the loop
        // after two rounds and pass; if the eighth is still above 300,000, the test fails.
        do
        {
            // Forces a collection first, so that garbage from earlier bursts does not distort the
            // growth.
            long memory = GC.GetTotalMemory(true);
            for (int fed = 0; fed < Packets; fed += Burst)
                feedBurst();
            growths.Add(GC.GetTotalMemory(true) - memory);
            AssertNone(Exceptions);
        } while (growths[^1] > Leftover && growths.Count < 8);
        Assert.True(growths[^1] <= Leftover, $"grows by {string.Join(", ", growths)} bytes");
    }
}

using Engine;
using KNet;

namespace Game.Tests.Session;

/// <summary>A game server for tests: joins the server peer to the battle's own update. Runs in a second game.</summary>
public static class MatchHost
{
    private static BattleManager s_battle = null!;
    private static readonly List<string> s_connected = [];
    private static bool s_isOver;

    /// <summary>Seconds the processor has worked on what is sent.</summary>
    public static double Writing { get; private set; }

    public static int Open()
    {
        App.Start(new AppOptions { Seed = 1, Data = Directory.CreateTempSubdirectory("skirmaro").FullName });
        NetworkEnviroment.Init(NetworkType.Server, NetworkConfig.Instance);
        LevelData level = LevelsConfig.Instance.levels[0];
        Scenes.Load(level.sceneName);
        App.Frame(0.03f);
        s_battle = BattleManager.Instance;
        WorldState world = NetworkEnviroment.World;
        world.Init(false);
        world.onPreparation += world.PrepareComponents;
        world.CountdownUntilPreparation++;
        s_battle.SpawnCharacters([MakePlayer("mira")]);
        world.CountdownUntilPreparation--;

        ServerEntity server = NetworkEnviroment.Server;
        server.IsExpected = (player, session) => player == "mira" && session == "secret";
        server.ShouldSynchronizeWorld = true;
        server.onAuth += data =>
            server.SynchronizeWorldState(
                data.playerId,
                new SyncWorldExtraData
                {
                    levelId = level.id,
                    players =
                    [
                        .. s_battle.Players.Select(p => new SyncWorldExtraData.Player
                        {
                            teamId = p.teamId,
                            name = p.name,
                            countryCode = p.countryCode,
                            isLocal = p.id == data.playerId,
                            isBot = p.isBot,
                        }),
                    ],
                    localPlayerStateData = new() { playerTeamId = TeamId.GANG },
                }
            );
        server.onWorldSynchronized += OnSynchronized;
        server.onDisconnect += data => s_connected.Remove(data.playerId ?? "");
        server.onMessageReceived = OnMessage;
        server.InitHost(0, 4);
        new SceneObject("driver").Add<Driver>().Object.KeepAcrossScenes();
        return server.Port;
    }

    private static BattleManager.Player MakePlayer(string id)
    {
        BattleManager.Player player = new()
        {
            id = id,
            name = id,
            teamId = TeamId.GANG,
            presets = [.. Enumerable.Range(0, 3).Select(ClientManager.Instance.GetPreset)],
            metaPresets = [new(), new(), new()],
            isPresetBlocked = new bool[3],
        };
        player.patchState = new(id, TeamId.GANG, new int[PlayerPatchState.CountersCount], null);
        return player;
    }

    private static void OnSynchronized(string playerId)
    {
        s_connected.Add(playerId);
        if (!s_battle.IsGameStarted)
            s_battle.StartBattle();
        var start = AbstractMessage.GetMessage<StartGameMessage>(GameMessageType.StartGame);
        start.serverTime = NetworkEnviroment.TimeManager.CurrentTime;
        NetworkEnviroment.Server.SendMessage(start, playerId, UDPSendType.Reliable);
    }

    private static bool OnMessage(MessageReceivedData data)
    {
        switch (data.msgType)
        {
            case GameMessageType.PlayerInput when data.TryRead(out PlayerInputMessage? input):
                s_battle.HandlePlayerInput(input.input, data.playerId!, input.time);
                input.Release();
                return true;
            case GameMessageType.PlayerActionInput when data.TryRead(out PlayerActionInputMessage? actions):
                s_battle.HandlePlayerActionInput(actions.input, data.playerId!);
                actions.Release();
                return true;
            default:
                return false;
        }
    }

    private sealed class Driver : Component
    {
        protected override void OnStep()
        {
            NetworkEnviroment.TimeManager.FixedUpdate();
            Writing -= ProcessorTime.Seconds;
            NetworkEnviroment.World.FixedUpdate();
            NetworkEnviroment.Server.FixedUpdate();
            Writing += ProcessorTime.Seconds;
        }

        protected override void OnFrame()
        {
            NetworkEnviroment.TimeManager.Update();
            NetworkEnviroment.Server.ReceiveData();
            if (!s_battle.IsGameStarted)
                return;
            s_battle.UpdateServerBattle(s_connected, Clock.Delta);
            if (!s_battle.IsGameFinished || s_isOver)
                return;
            s_isOver = true;
            foreach (string player in s_connected)
            {
                var result = AbstractMessage.GetMessage<GameResultMessage>(GameMessageType.GameResult);
                result.winnerTeam = s_battle.WinnerTeam;
                result.GangScore = s_battle.GangScore;
                result.SwatScore = s_battle.SwatScore;
                NetworkEnviroment.Server.SendMessage(result, player, UDPSendType.Reliable);
            }
        }
    }

    public static void Frame(float seconds) => App.Frame(seconds);

    public static void Finish() => s_battle.DebugFinishBattle(TeamId.GANG);

    public static void Buff(int id) =>
        s_battle
            .Players[0]
            .ActiveAvatar.buffLogic.ApplyBuff(new(id), NetworkEnviroment.TimeManager.CurrentTime, default);

    public static void Kill()
    {
        global::Game.Character victim = s_battle.Players[0].ActiveAvatar;
        victim.Health.SetValue(0, ImpactDealer.Physics);
    }

    public static float[] Describe() => Describe(s_battle);

    /// <summary>What both sides must agree on: the scores; who is where and how healthy.</summary>
    internal static float[] Describe(BattleManager battle) =>
        [
            battle.GangScore,
            battle.SwatScore,
            .. NetworkEnviroment
                .World.GetComponents<global::Game.Character>()!
                .Where(c => c.battleLogic.sync.isActiveAvatar)
                .SelectMany(c =>
                    new[]
                    {
                        c.NetworkIdentity.objectId,
                        (int)c.GetTeamId(),
                        c.Health.GetValue(),
                        c.Object.Position.X,
                        c.Object.Position.Z,
                    }
                ),
        ];

    public static void Close()
    {
        NetworkEnviroment.World.Shutdown();
        NetworkEnviroment.Shutdown();
    }
}

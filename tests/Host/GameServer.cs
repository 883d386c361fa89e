using System.Runtime.CompilerServices;
using Game.Meta;
using Player = Game.BattleManager.Player;

namespace Host;

/// <summary>Turns this process into a game server: connects the network server with the battle's update loop.</summary>
public sealed partial class GameServer : IDisposable
{
    public const float StepTime = 0.015f;

    /// <summary>Seconds from the first matched player's arrival to the start.</summary>
    private const int Countdown = 1;

    private readonly MatchPlan _plan;
    private readonly ScratchFolder _data = new();
    private readonly BattleManager _battle;

    /// <summary>Players whose clients have loaded the battle; bots replace all others.</summary>
    private readonly List<string> _playing = [];

    /// <summary>Players who are still to be sent the start of the battle, and the time to send it.</summary>
    private readonly List<(string id, double time)> _waiting = [];

    /// <summary>A player who connected before the characters were spawned.</summary>
    private Player? _guest;
    private bool _isWorldReady;
    private bool _isResultSent;

    public GameServer(MatchPlan plan)
    {
        _plan = plan;
        RuntimeHelpers.RunModuleConstructor(typeof(AbstractEnum).Module.ModuleHandle);
        App.Start(
            new AppOptions
            {
                Seed = plan.Seed,
                Data = _data.Path,
                IsNetworkStepped = plan.IsStepped,
            }
        );
        if (plan.IsDevelopment)
        {
            VersionsConfig.Instance.isDevelopmentVersion = true;
            DebugConfig.Instance.developerIds.AddRange(plan.Roster);
        }
        NetworkEnviroment.Init(NetworkType.Server, NetworkConfig.Instance);
        Scenes.Load(LevelsConfig.Instance.levels.First(level => level.id.GetName() == plan.Level).sceneName);
        App.Frame(StepTime);
        _battle = BattleManager.Instance;
        World.Init(false);
        World.onPreparation += OnWorldPrepared;

        Peer.IsExpected = IsExpected;
        Peer.ShouldSynchronizeWorld = !IsMatched;
        Peer.onAuth += OnAuth;
        Peer.onWorldSynchronized += id => _waiting.Add((id, Clock.Now));
        Peer.onDisconnect += OnDisconnect;
        Peer.onMessageReceived = OnMessage;
        if (plan.Port is { } port)
        {
            // More than there can be players, so that strangers who only connect don't keep them out.
            Peer.InitHost(port, NetworkEnviroment.Settings.MaxServerConnectionsCount);
            if (!Peer.IsHostInited)
            {
                _data.Dispose();
                throw new IOException($"Port {port} can't be opened. Is it in use?");
            }
        }
        ServerManager.OnPlayerIdle += SendAway;
        new SceneObject(nameof(GameServer)).Add<Driver>().Server = this;

        if (!IsMatched)
            return;
        Spawn([.. plan.Roster.Select(MakeMatchedPlayer)]);
        while (!_isWorldReady)
            Step();
    }

    /// <summary>Raised in each step of the battle, just before its state is captured.</summary>
    public event Action? OnCapture;

    public int Port => Peer.Port;

    /// <summary>The match is over and the players have had time to see the result.</summary>
    public bool IsDone =>
        _battle.IsGameFinished
        && NetworkEnviroment.TimeManager.CurrentTime - _battle.FinishTime
            > GameServerConfig.Instance.finishedMatchDuration * 1000;

    /// <summary>Processor time in seconds spent on writing packets.</summary>
    public double Writing { get; private set; }

    private bool IsMatched => _plan.Roster.Length > 0;
    private static ServerEntity Peer => NetworkEnviroment.Server;
    private static WorldState World => NetworkEnviroment.World;

    public void Step() => App.Frame(StepTime);

    /// <summary>The match as the meta server would describe it to a player of the roster.</summary>
    public MatchInfo Describe(string playerId) => Roster.ToMatchInfo(_battle, playerId);

    public void Dispose()
    {
        ServerManager.OnPlayerIdle -= SendAway;
        World.Shutdown();
        NetworkEnviroment.Shutdown();
        _data.Dispose();
    }

    private Player? Find(string? id) => _battle.Players.Find(p => p.id == id && !p.isBot);

    private Player MakeMatchedPlayer(string id, int index)
    {
        int first = _plan.FirstHero ?? 0;
        string name = _plan.Names.ElementAtOrDefault(index) ?? id;
        IEnumerable<Player.Gear> presets = Enumerable
            .Range(first, PresetsConfig.Instance.PresetsCount)
            .Select(hero => Roster.GearOf(hero, name));
        TeamId team =
            index < _plan.Teams.Length ? _plan.Teams[index]
            : index % 2 == 0 ? TeamId.GANG
            : TeamId.SWAT;
        Player player = Roster.MakeHuman(id, team, [.. presets], 0);
        player.name = name;
        return player;
    }

    private void Spawn(List<Player> humans)
    {
        List<Player> players = [.. humans];
        if (_plan.FirstHero is { } hero)
            foreach (TeamId team in (TeamId[])[TeamId.GANG, TeamId.SWAT])
                while (players.Count(p => p.teamId == team) < _battle.Spawners.Count(s => s.teamId == team))
                    players.Add(Roster.MakeBot(++hero, team));
        World.CountdownUntilPreparation++;
        _battle.SpawnCharacters(players);
        World.CountdownUntilPreparation--;
    }

    private void OnWorldPrepared()
    {
        World.PrepareComponents();
        _isWorldReady = true;
        if (_guest is { } guest)
            Peer.SynchronizeWorldState(guest.id, Roster.ToWorldData(_battle, guest));
        _guest = null;
    }

    private bool IsExpected(string id, string session) =>
        IsMatched
            ? Find(id) != null && session == MatchPlan.SessionOf(id)
            : Find(id) != null || _battle.Players.Count == 0;

    private void OnAuth(ServerEntity.AuthData auth)
    {
        if (IsMatched)
        {
            WaitGameStartMessage wait = AbstractMessage.GetMessage<WaitGameStartMessage>(
                GameMessageType.WaitGameStart
            );
            wait.duration = _battle.IsGameStarted ? 0 : Countdown;
            _waiting.Add((auth.playerId, Clock.Now + wait.duration));
            Peer.SendMessage(wait, auth.playerId, UDPSendType.Reliable);
            return;
        }
        if (Find(auth.playerId) is { } known)
        {
            Peer.SynchronizeWorldState(known.id, Roster.ToWorldData(_battle, known));
            return;
        }
        AuthExtraData brought = new();
        brought.Deserialize(auth.playerData);
        if (auth.playerData.HasFailed || brought.presets.Length == 0)
        {
            Peer.Disconnect(auth.connectionId);
            return;
        }
        _guest = Roster.MakeHuman(auth.playerId, TeamId.GANG, brought.presets, brought.activePreset);
        _guest.name = brought.presets[0].name;
        Spawn([_guest]);
    }

    private void OnDisconnect(ServerEntity.ConnectionData data)
    {
        _playing.RemoveAll(id => id == data.playerId);
        _waiting.RemoveAll(waiting => waiting.id == data.playerId);
    }

    private static void SendAway(string playerId)
    {
        foreach (ServerEntity.PlayerConnection slot in Peer.Connections.buffer)
            if (slot.playerId == playerId)
                Peer.Disconnect(slot.connection.Id);
    }

    private void Admit(string playerId)
    {
        if (!_playing.Contains(playerId))
            _playing.Add(playerId);
        if (!_battle.IsGameStarted)
            _battle.StartBattle();
        StartGameMessage start = AbstractMessage.GetMessage<StartGameMessage>(GameMessageType.StartGame);
        start.serverTime = NetworkEnviroment.TimeManager.CurrentTime;
        Peer.SendMessage(start, playerId, UDPSendType.Reliable);
        if (_isResultSent)
            SendResult(playerId);
    }

    private void SendResult(string playerId)
    {
        GameResultMessage result = AbstractMessage.GetMessage<GameResultMessage>(GameMessageType.GameResult);
        result.winnerTeam = _battle.WinnerTeam;
        result.GangScore = _battle.GangScore;
        result.SwatScore = _battle.SwatScore;
        Peer.SendMessage(result, playerId, UDPSendType.Reliable);
    }

    // The battle clock stays at 0 until the start.
    private void OnStep()
    {
        if (_battle.IsGameStarted)
        {
            NetworkEnviroment.TimeManager.FixedUpdate();
            OnCapture?.Invoke();
        }
        Writing -= ProcessorTime.Seconds;
        if (_battle.IsGameStarted)
            World.FixedUpdate();
        Peer.FixedUpdate();
        Writing += ProcessorTime.Seconds;
    }

    private void OnFrame()
    {
        NetworkEnviroment.TimeManager.Update();
        Peer.ReceiveData();
        while (_waiting is [var (id, time), ..] && time <= Clock.Now)
        {
            _waiting.RemoveAt(0);
            Admit(id);
        }
        if (!_battle.IsGameStarted)
            return;
        _battle.UpdateServerBattle(_playing, Clock.Delta);
        if (!_battle.IsGameFinished || _isResultSent)
            return;
        _isResultSent = true;
        _playing.ForEach(SendResult);
    }

    /// <summary>Runs before all other components of the battle, as the match session does on a client.</summary>
    [HookOrder(-100)]
    private sealed class Driver : Component
    {
        public GameServer Server = null!;

        protected override void OnStep() => Server.OnStep();

        protected override void OnFrame() => Server.OnFrame();
    }
}

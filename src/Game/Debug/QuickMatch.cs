using KNet;

namespace Game;

/// <summary>Plays an offline match without menus, for the command line, tests and benchmarks.</summary>
public static class QuickMatch
{
    /// <summary>Frame time in seconds when running without a window.</summary>
    private const float FrameTime = 0.03f;
    private const int StepsInFrame = 2;

    /// <summary>Hero models are still being loaded during the first frames of a battle.</summary>
    private const int LoadingFrames = 5;

    /// <summary>Frames between two samples for the hash.</summary>
    private const int HashInterval = 10;

    /// <param name="Seconds">Game time.</param>
    /// <param name="CpuSeconds">CPU time in seconds, without loading.</param>
    /// <param name="Garbage">Bytes allocated per physics step, without loading.</param>
    /// <param name="Hash">
    /// Hash of all players' positions and health over the whole match. Equal for equal seeds.
    /// </param>
    public sealed record Result(
        TeamId Winner,
        int GangScore,
        int SwatScore,
        int Kills,
        float Seconds,
        double CpuSeconds,
        long Garbage,
        ulong Hash,
        IReadOnlyList<string> Errors
    );

    /// <param name="mode">Name of a mission type.</param>
    /// <param name="level">Name of a level; null for the first one with that mode.</param>
    /// <param name="isBot">Lets a bot control the local player.</param>
    /// <param name="isSeen">Shows the battle screen.</param>
    public static void Start(string mode, string? level, bool isBot, bool isSeen = false)
    {
        if (!Enum.TryParse(mode, true, out LevelData.MissionType mission))
            throw new FormatException(
                $"Unknown mode {mode}. Available: {string.Join(", ", Enum.GetNames<LevelData.MissionType>())}"
            );
        if (mission == LevelData.MissionType.Tutorial && !isSeen)
            throw new FormatException(
                "The tutorial waits for its player: it can't be played without a window"
            );
        LevelData[] levels = Array.FindAll(LevelsConfig.Instance.levels, l => l.missionType == mission);
        if (levels.Length == 0)
            throw new FormatException($"There is no level for {mission}");
        LevelData found = Array.Find(levels, l => level == null || l.id.GetName() == level)
            ?? throw new FormatException(
                $"Unknown level {level} for {mission}. Available: {string.Join(", ", levels.Select(l => l.id.GetName()))}"
            );
        // Normally the launch scene has loaded the sounds.
        if (App.Desktop != null && !Utils.AudioManager.Instance.Exists())
            Scenes.Load("LaunchData", true);
        ClientManager.Instance.EnterOfflineMatch(found.id, TeamId.GANG, false);
        if (isSeen)
            Assets.Get<SceneObject>("screens/Frame").Clone();
        new SceneObject("QuickMatch").Add<Viewer>().IsBot = isBot;
    }

    /// <summary>Runs the match as fast as possible, to its end or for the given game time.</summary>
    /// <param name="look">Called after each frame of the battle.</param>
    public static Result Play(float seconds = float.PositiveInfinity, Action? look = null)
    {
        List<string> errors = [];
        void Listen(LogEntry line)
        {
            if (line.Kind >= LogKind.Error)
                errors.Add(line.Text);
        }

        Log.Written += Listen;
        ClientManager session = ClientManager.Instance;
        seconds = Math.Min(seconds, NetworkEnviroment.Settings.MaxGameTime / 1000f);
        while (session.State == ClientState.EnteringOfflineMatch)
            App.Frame(FrameTime);
        BattleManager battle = BattleManager.Instance;
        ulong hash = 14695981039346656037;
        int frames = 0;
        long loaded = 0;
        double effort = -ProcessorTime.Seconds;
        while (session.State == ClientState.Playing && frames * FrameTime < seconds)
        {
            App.Frame(FrameTime);
            if (frames++ % HashInterval == 0)
                AddTo(ref hash, battle);
            if (frames <= LoadingFrames)
                loaded = GC.GetAllocatedBytesForCurrentThread();
            look?.Invoke();
        }
        effort += ProcessorTime.Seconds;
        long allocated = GC.GetAllocatedBytesForCurrentThread() - loaded;
        Log.Written -= Listen;
        return new(
            battle.Exists() && battle.IsGameFinished ? battle.WinnerTeam : TeamId.NONE,
            battle.OrNull()?.GangScore ?? 0,
            battle.OrNull()?.SwatScore ?? 0,
            battle.OrNull()?.History.log.Count(e => e is BattleHistory.Kill) ?? 0,
            NetworkEnviroment.TimeManager.CurrentTime / 1000f,
            effort,
            allocated / Math.Max((frames - LoadingFrames) * StepsInFrame, 1),
            hash,
            errors
        );
    }

    private static void AddTo(ref ulong hash, BattleManager battle)
    {
        if (!battle.Exists())
            return;
        foreach (BattleManager.Player player in battle.Players)
        {
            Character avatar = player.ActiveAvatar;
            Vector3 position = avatar.Object.Position;
            Add(ref hash, position.X);
            Add(ref hash, position.Z);
            Add(ref hash, avatar.Health.GetValue());
        }

        static void Add(ref ulong hash, float number) =>
            hash = (hash ^ BitConverter.SingleToUInt32Bits(number)) * 1099511628211;
    }

    /// <summary>Lets the camera follow the local player if there is no battle screen.</summary>
    private sealed class Viewer : Component
    {
        public bool IsBot;
        private GameCamera? _camera;

        protected override void OnWake() => Object.KeepAcrossScenes();

        protected override void OnLateFrame()
        {
            BattleManager battle = BattleManager.Instance;
            if (!battle.Exists() || battle.LocalCharacter is not { } character)
                return;
            if (IsBot && character.Player is { } player)
                // Respawn without waiting on the death screen.
                player.forceAiControlled = player.playerWantsRespawn = true;
            if (UIManager.Instance.Exists())
                return;
            bool isNew = !_camera.Exists();
            _camera = isNew ? Scenes.Find<GameCamera>() : _camera;
            _camera.OrNull()?.UpdateCamera(character, isNew, battle.EnableSkyBox, battle.LowestHeigth);
        }
    }
}

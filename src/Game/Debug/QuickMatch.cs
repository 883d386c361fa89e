using System.Numerics;
using KNet;

namespace Game;

/// <summary>An offline match without menus, for the command line, tests and the bench.</summary>
public static class QuickMatch
{
    /// <summary>Seconds of a frame when nobody looks.</summary>
    private const float FrameTime = 0.03f;
    private const int StepsInFrame = 2;

    /// <summary>The heroes' models still arrive in the battle's first frames.</summary>
    private const int LoadingFrames = 5;

    /// <summary>Frames from one look at everybody to the next.</summary>
    private const int HashInterval = 10;

    /// <param name="Seconds">Of battle time.</param>
    /// <param name="Effort">Seconds the processor worked for it, loading left out.</param>
    /// <param name="Garbage">Bytes a physics step, loading left out.</param>
    /// <param name="Hash">Of where everybody was and how healthy, all along. The same seed gives the same.</param>
    public sealed record Result(
        TeamId Winner,
        int GangScore,
        int SwatScore,
        int Kills,
        float Seconds,
        double Effort,
        long Garbage,
        ulong Hash,
        IReadOnlyList<string> Errors
    );

    /// <param name="mode">The name of a mission type.</param>
    /// <param name="level">The name of a level; by default the first of that mode.</param>
    /// <param name="isBot">A bot plays for the local player.</param>
    /// <param name="isSeen">With the battle's screen.</param>
    public static void Start(string mode, string? level, bool isBot, bool isSeen = false)
    {
        if (!Enum.TryParse(mode, true, out LevelData.MissionType mission))
            throw new FormatException(
                $"There is no mode {mode}, but {string.Join(", ", Enum.GetNames<LevelData.MissionType>())}"
            );
        if (mission == LevelData.MissionType.Tutorial && !isSeen)
            throw new FormatException(
                "The tutorial waits for its player: it can't be played without a window"
            );
        LevelData[] levels = Array.FindAll(LevelsConfig.Instance.levels, l => l.missionType == mission);
        LevelData found = Array.Find(levels, l => level == null || l.id.GetName() == level)
            ?? throw new FormatException(
                $"There is no level {level} for {mission}, but {string.Join(", ", levels.Select(l => l.id.GetName()))}"
            );
        // The launch would have brought the sounds.
        if (App.Desktop != null && !Utils.AudioManager.Instance.Exists())
            Scenes.Load("LaunchData", true);
        ClientManager.Instance.EnterOfflineMatch(found.id, TeamId.GANG, false);
        if (isSeen)
            Assets.Get<SceneObject>("screens/Frame").Clone();
        new SceneObject("QuickMatch").Add<Viewer>().IsBot = isBot;
    }

    /// <summary>Plays the match that was started, as fast as it goes, to its end or for some seconds.</summary>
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

    /// <summary>Follows the local player while there is no screen that does.</summary>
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
                // Bots don't linger over the death screen.
                player.forceAiControlled = player.playerWantsRespawn = true;
            if (UIManager.Instance.Exists())
                return;
            bool isNew = !_camera.Exists();
            _camera = isNew ? Scenes.Find<GameCamera>() : _camera;
            _camera.OrNull()?.UpdateCamera(character, isNew, battle.EnableSkyBox, battle.LowestHeigth);
        }
    }
}

using KNet;

namespace Game;

/// <summary>An offline match without menus, for the command line, tests and the bench.</summary>
public static class QuickMatch
{
    /// <summary>Seconds of a frame when nobody looks.</summary>
    private const float FrameTime = 0.03f;

    /// <param name="Seconds">Of battle time.</param>
    /// <param name="Garbage">Bytes a frame.</param>
    public sealed record Result(
        TeamId Winner,
        int GangScore,
        int SwatScore,
        int Kills,
        float Seconds,
        long Garbage,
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
        LevelData found = Array.Find(LevelsConfig.Instance.levels, l =>
            l.missionType == mission && (level == null || l.id.GetName() == level)
        ) ?? throw new FormatException($"There is no level {level} for {mission}");
        // The launch would have brought the sounds.
        if (App.Desktop != null && !Utils.AudioManager.Instance.Exists())
            Scenes.Load("LaunchData", true);
        ClientManager.Instance.EnterOfflineMatch(found.id, TeamId.GANG, false);
        if (isSeen)
            Assets.Get<SceneObject>("screens/Frame").Clone();
        new SceneObject("QuickMatch").Add<Viewer>().IsBot = isBot;
    }

    /// <summary>Plays the match that was started to its end, as fast as it goes.</summary>
    public static Result Play()
    {
        List<string> errors = [];
        void Listen(LogEntry line)
        {
            if (line.Kind >= LogKind.Error)
                errors.Add(line.Text);
        }

        Log.Written += Listen;
        ClientManager session = ClientManager.Instance;
        long allocated = 0;
        int frames = 0;
        for (; session.State is ClientState.EnteringOfflineMatch or ClientState.Playing; frames++)
        {
            if (session.State == ClientState.EnteringOfflineMatch)
                (allocated, frames) = (GC.GetAllocatedBytesForCurrentThread(), 0);
            App.Frame(FrameTime);
            if (frames * FrameTime > NetworkEnviroment.Settings.MaxGameTime / 1000f)
                break;
        }
        allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
        Log.Written -= Listen;
        BattleManager battle = BattleManager.Instance;
        return new(
            battle.Exists() && battle.IsGameFinished ? battle.WinnerTeam : TeamId.NONE,
            battle.OrNull()?.GangScore ?? 0,
            battle.OrNull()?.SwatScore ?? 0,
            battle.OrNull()?.History.log.Count(e => e is BattleHistory.Kill) ?? 0,
            NetworkEnviroment.TimeManager.CurrentTime / 1000f,
            allocated / Math.Max(frames, 1),
            errors
        );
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

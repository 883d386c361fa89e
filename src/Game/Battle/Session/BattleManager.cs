using KNet;

namespace Game;

/// <summary>
/// One battle, from loading its level to unloading it: players, scores, spawning and respawning. The game mode's rules
/// are in <see cref="GameLogic"/> on the same object.
/// </summary>
public sealed partial class BattleManager : Singleton<BattleManager>
{
    /// <summary>The height below all levels at which characters and vehicles are lost.</summary>
    public const float Abyss = -10;

    [Authored]
    private LevelId _levelId;

    [Authored]
    private AbstractGameLogic? _gameLogic;

    /// <summary>Replicates the scores of GANG and SWAT.</summary>
    [Authored]
    private SyncIntVarComponent? _scoreSync;

    /// <summary>One per participant.</summary>
    [Authored]
    private CharacterSpawner[] _spawners = [];

    /// <summary>Spawner of the local player if the level is opened without the menu.</summary>
    [Authored]
    private CharacterSpawner? _offlineSpawner;

    /// <summary>Respawned characters face this point.</summary>
    [Authored]
    private SceneObject? _mapCenter;

    [Authored]
    private SceneObject[] _gangRespawnsPoints = [];

    [Authored]
    private SceneObject[] _swatRespawnsPoints = [];

    [Authored]
    private TriggerKillComponent? _killTrigger;

    [Authored]
    private TriggerEmptyComponent? _assistTrigger;

    [Authored]
    private float _lowestHeight = -1;

    [Authored]
    private bool _enableSkyBox;

    [Authored]
    private bool _enableSnow;

    [Authored]
    private bool _enableRain;

    private readonly BattleHistory _history = new();
    private List<Player> _players = [];
    private Character[] _characters = [];
    private Character[] _localCharacters = [];

    /// <summary>Raised when the local player dies in an offline battle.</summary>
    public event Action<ClientManager.SelectPresetData>? OnShowKillScreen;

    public event Action<EmojiId, Character?>? OnChatWheelMessage;

    /// <summary>Raised at the end of the start sequence.</summary>
    public event Action? OnGameStart;

    /// <summary>Raised on the server or offline, as soon as the teams are complete.</summary>
    public event Action? OnBattleStarted;

    /// <summary>Remains available after the scene is unloaded.</summary>
    public static LevelData.MissionType LastMissionType { get; private set; } =
        LevelData.MissionType.Deathmatch;

    static BattleManager() => App.Resetting += () => LastMissionType = LevelData.MissionType.Deathmatch;

    public LevelData? Level => LevelsConfig.Instance.GetLevel(_levelId.value);
    public LevelId LevelId => _levelId;
    public string LevelSceneName => Level?.sceneName ?? "";
    public LevelData.MissionType MissionType => Level?.missionType ?? LevelData.MissionType.Deathmatch;

    public AbstractGameLogic? GameLogic => _gameLogic;
    public BattleHistory History => _history;
    public List<Player> Players => _players;

    /// <summary>All characters that existed when the battle started.</summary>
    public Character[] Characters => _characters;
    public CharacterSpawner[] Spawners => _spawners;
    public TriggerKillComponent? KillTrigger => _killTrigger;
    public TriggerEmptyComponent? AssistTrigger => _assistTrigger;
    public float LowestHeigth => _lowestHeight;
    public bool EnableSkyBox => _enableSkyBox;
    public bool EnableSnow => _enableSnow;
    public bool EnableRain => _enableRain;
    public SceneObject[] GangRespawnsPoints => _gangRespawnsPoints;
    public SceneObject[] SwatRespawnsPoints => _swatRespawnsPoints;

    public bool IsGameStarted { get; private set; }
    public bool IsGameFinished { get; set; }

    /// <summary>In battle time.</summary>
    public int FinishTime { get; private set; }

    /// <summary>In milliseconds.</summary>
    public int RemainingTime => _gameLogic.OrNull()?.GetRemainingTime() ?? 0;

    /// <summary>The local player's active avatar, otherwise a living one, otherwise any.</summary>
    public Character? LocalCharacter
    {
        get
        {
            Character? best = null;
            foreach (Character character in _localCharacters)
            {
                if (!character.Exists())
                    continue;
                if (character.battleLogic.sync.isActiveAvatar)
                    return character;
                if (best == null || best.IsDead && !character.IsDead)
                    best = character;
            }
            return best;
        }
    }

    public bool IsLocalPlayerAlive => LocalCharacter is { IsDead: false };

    public TutorialState TutorialState
    {
        get => _gameLogic is TutorialGameLogic tutorial ? tutorial.State : TutorialState.None;
        set
        {
            if (_gameLogic is TutorialGameLogic tutorial)
                tutorial.State = value;
        }
    }

    public static bool IsTutorial => Instance.Exists() && Instance.TutorialState != TutorialState.None;

    /// <summary>The game mode's rules, or null if they have another type.</summary>
    public static T? GetGameModeLogic<T>()
        where T : class => Instance.Exists() ? Instance._gameLogic as T : Scenes.Find<T>();

    /// <summary>Like the previous method, but null on clients.</summary>
    public static T? GetAuthGameModeLogic<T>()
        where T : class => NetworkEnviroment.IsClient ? null : GetGameModeLogic<T>();

    private static int Now => NetworkEnviroment.TimeManager.CurrentTime;

    private bool CanLog => !NetworkEnviroment.IsClient && !IsGameFinished;
}

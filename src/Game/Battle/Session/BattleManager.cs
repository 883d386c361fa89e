using KNet;

namespace Game;

/// <summary>
/// One battle, from the moment its level is loaded until it goes: players, scores, spawning, respawn.
/// The rules of the mission are in <see cref="GameLogic"/> on the same object.
/// </summary>
public sealed partial class BattleManager : Singleton<BattleManager>
{
    [Authored]
    private LevelId _levelId;

    [Authored]
    private AbstractGameLogic? _gameLogic;

    /// <summary>The scores of GANG and SWAT.</summary>
    [Authored]
    private SyncIntVarComponent? _scoreSync;

    /// <summary>One a participant.</summary>
    [Authored]
    private CharacterSpawner[] _spawners = [];

    /// <summary>The local player's when the level is started by itself.</summary>
    [Authored]
    private CharacterSpawner? _offlineSpawner;

    /// <summary>Whoever returns looks here.</summary>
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

    /// <summary>The local player of an offline battle has died.</summary>
    public event Action<ClientManager.SelectPresetData>? OnShowKillScreen;

    public event Action<EmojiId, Character?>? OnChatWheelMessage;

    /// <summary>The last step of a start.</summary>
    public event Action? OnGameStart;

    /// <summary>On the side that decides, as soon as the teams stand.</summary>
    public event Action? OnBattleStarted;

    /// <summary>Kept when the scene is gone.</summary>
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

    /// <summary>Every character of the world when the battle started.</summary>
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

    /// <summary>Battle time.</summary>
    public int FinishTime { get; private set; }

    /// <summary>Milliseconds.</summary>
    public int RemainingTime => _gameLogic.OrNull()?.GetRemainingTime() ?? 0;

    /// <summary>The local player's avatar in play, else a living one, else any.</summary>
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

    /// <summary>The rules, if they are of that kind.</summary>
    public static T? GetGameModeLogic<T>()
        where T : class => Instance.Exists() ? Instance._gameLogic as T : Scenes.Find<T>();

    /// <summary>The same on the side that decides.</summary>
    public static T? GetAuthGameModeLogic<T>()
        where T : class => NetworkEnviroment.IsClient ? null : GetGameModeLogic<T>();

    private static int Now => NetworkEnviroment.TimeManager.CurrentTime;

    private bool CanLog => !NetworkEnviroment.IsClient && !IsGameFinished;
}

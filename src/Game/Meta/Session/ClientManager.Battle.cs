using Game.UI2;
using KNet;

namespace Game;

// Updates clock, world and battle before all components.
[HookOrder(-100)]
public sealed partial class ClientManager
{
    private ClientState _state;

    /// <summary>Seconds since the last state change.</summary>
    private float _timer;

    private float _fpsMeterDeltaTime;

    /// <summary>Smoothed frames per second.</summary>
    public int FPS => MathUtils.IsNearlyZero(_fpsMeterDeltaTime) ? 30 : (int)(1 / _fpsMeterDeltaTime);

    /// <summary>Seconds left to select a preset after death.</summary>
    public float SelectPresetTime { get; set; }

    /// <summary>True while the player is dead and can still select a preset.</summary>
    public bool IsSelectingPreset =>
        BattleManager.Instance.OrNull() is not { IsLocalPlayerAlive: true } && SelectPresetTime > 0;

    /// <param name="time">Battle time at which the message was sent.</param>
    public readonly record struct SelectPresetData(
        SelectPresetMessage.KillerData killerData,
        int time,
        int activePresetIndex,
        bool[] isPresetBlocked
    );

    public ClientState State
    {
        get => _state;
        private set
        {
            if (value != _state)
            {
                if (_state != ClientState.Idle)
                    SendMatchMakingLog($"New client state: {value}");
                if (GetStage(value) != GetStage(_state))
                    DialogMessageScreen.EndPrompt(this);
                _timer = 0;
            }
            _state = value;
            Logger.LogFormat("New client state = {0}", value);
        }
    }

    /// <summary>Dialogs and messages of the session are closed when the stage changes.</summary>
    private static int GetStage(ClientState state) =>
        state switch
        {
            ClientState.Idle => 0,
            ClientState.SearchingMatch => 1,
            < ClientState.PlayingFinishedGame => 2,
            _ => 3,
        };

    private bool IsInBattle => _state is ClientState.Playing or ClientState.PlayingFinishedGame;

    protected override void OnStep()
    {
        if (!NetworkEnviroment.IsActive || NetworkEnviroment.IsServer)
            return;
        NetworkEnviroment.TimeManager.FixedUpdate();
        if (IsInBattle)
            NetworkEnviroment.World.FixedUpdate();
    }

    protected override void OnFrame()
    {
        if (NetworkEnviroment.IsActive && NetworkEnviroment.IsServer)
            return;
        UIManager.Instance.OrNull()?.UpdateControls();
        LogDebugTick();
        _fpsMeterDeltaTime += (Clock.RealDelta - _fpsMeterDeltaTime) * 0.1f;
        if (NetworkEnviroment.IsActive)
            NetworkEnviroment.TimeManager.Update();
        if (IsLinked)
        {
            bool wasInBattle = IsInBattle;
            NetworkEnviroment.Client.ReceiveData();
            // Not before: what arrived during a long frame would seem to be late.
            if (wasInBattle)
                NetworkEnviroment.TimeManager.CatchUpAfterLongFrame();
            if (IsInBattle)
                SendLatencyInfo();
            if (_state == ClientState.Playing)
                LogFpsStatsForPlayTest();
        }
        HandleSquadEvents();
        _timer += Clock.Delta;
        CheckTimeouts();
        if (_state == ClientState.WaitingMatchSession)
            UpdateWaitingForSession();
        else if (_state == ClientState.WaitingGameResult)
            UpdateWaitingForResult();
        else if (IsInBattle)
            UpdateBattle();
        // Sent last, so that this frame's packet contains everything.
        if (IsLinked)
            NetworkEnviroment.Client.Update();
    }

    /// <summary>
    /// True while connected to a game server. The screen of a finished battle stays open without a connection.
    /// </summary>
    private static bool IsLinked => NetworkEnviroment.Client.IsHostInited;

    private void UpdateBattle()
    {
        SelectPresetTime = LocalPlayerState.Instance!.GetSelectedPresetRespawnRemainingTimeMs() / 1000f;
        NetworkEnviroment.World.Update();
        UIManager screens = UIManager.Instance;
        PlayerInput input = screens.Exists() ? screens.GetPlayerInput() : default;
        PlayerActionInput actions = screens.Exists() ? screens.GetPlayerActionInput() : default;
        BattleManager battle = BattleManager.Instance;
        if (NetworkEnviroment.IsOffline)
            battle.UpdateOfflineBattle(input, actions);
        else if (
            screens.Exists()
            && battle.IsLocalPlayerAlive
            && battle.LocalCharacter!.input.HasReceivedDirection
        )
        {
            SendInput(input, actions);
            if (actions.firstAbilityButton)
                ReportMountedGun(battle.LocalCharacter!);
        }
        if (battle.IsGameFinished && _state == ClientState.Playing)
        {
            State = ClientState.PlayingFinishedGame;
            if (_isOfflineMatch && !BattleManager.IsTutorial)
                (Account.Instance as OfflineAccount)?.FinishMatch(battle);
        }
        GameServerConfig config = GameServerConfig.Instance;
        float duration = BattleManager.IsTutorial
            ? config.finishedTutorialDuration
            : config.finishedMatchDuration;
        if (_state != ClientState.PlayingFinishedGame || _timer <= duration)
            return;
        if (NetworkEnviroment.IsOffline)
            EndOfflineMatch(battle);
        else
            WaitForResult();
    }

    private static void ReportMountedGun(Character gunner)
    {
        if (gunner.controllable.sync.controllable is MachineGun { GunType: { } type } gun)
            DevToDevManager.Instance.AddVehicleActionMetric(
                gunner.GetHeroId(),
                gun.Root.Name,
                type.GetName() ?? "",
                gunner.Object.Position
            );
    }

    private static void ShutDownNetwork()
    {
        if (NetworkEnviroment.IsActive)
            NetworkEnviroment.Shutdown();
    }

    /// <summary>
    /// The level is unloaded at the end of the frame. Without a network its objects can't run until then.
    /// </summary>
    private static void CloseBattle()
    {
        if (NetworkEnviroment.World.IsActive)
            NetworkEnviroment.World.Shutdown();
        ShutDownNetwork();
        if (UIConfig.Instance.emptySceneName is not "" and var empty)
        {
            Scenes.Deactivate();
            Scenes.Load(empty);
        }
    }
}

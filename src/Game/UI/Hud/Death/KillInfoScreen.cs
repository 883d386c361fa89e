using Game.UI.GameScreenComponents;

namespace Game.UI2;

/// <summary>The respawn screen: shows the killer and lets the player choose a preset.</summary>
public sealed partial class KillInfoScreen : AbstractScreen2
{
    public sealed class ScreenData(ClientManager.SelectPresetData data) : UI2.ScreenData
    {
        public ClientManager.SelectPresetData Data { get; } = data;
    }

    /// <summary>Seconds between a death and this screen.</summary>
    private const float OpenDelay = 1;
    private const float Unlocked = 0.001f;

    /// <summary>
    /// Milliseconds before the automatic respawn at which the selected preset is sent. The message has to reach the
    /// game server in time, whose clock is ahead of the client's by the network latency.
    /// </summary>
    private const int ChoiceLead = 1500;

    [Authored]
    private Text _matchTime = null!;

    [Authored]
    private Text _respawnTime = null!;

    [Authored]
    private SceneObject _toBattleButtonDisabled = null!;

    [Authored]
    private Button _gotoBattleButton = null!;

    [Authored]
    private HeroCard _cardTemplate = null!;

    /// <summary>One per preset.</summary>
    [Authored]
    private SceneObject[] _slots = [];

    [Authored]
    private Score _score = null!;

    [Authored]
    private AudioClipPlayer? _player;

    [Authored]
    private Compass _compass = null!;

    // Keys of the presets, and the key for respawning.
    [Authored]
    private Key[] _presetKeys = [];

    [Authored]
    private Key _gotoBattleKey;

    [Authored]
    private Key _leaveKey = Key.Escape;

    private HeroCard[] _presets = [];
    private ClientManager.SelectPresetData _selectData;
    private float _timer;
    private bool _isGameFinished;

    /// <summary>Index of the highlighted preset if it is ready, otherwise -1.</summary>
    private int _boundPreset = -1;

    /// <summary>Index of the preset last sent since the death, otherwise -1.</summary>
    private int _sentPreset = -1;
    private int _shownMatchTime = -1;
    private int _shownWait = -1;

    /// <summary>Index of the preset highlighted last.</summary>
    public static int SelectedPresetIndex { get; set; }

    static KillInfoScreen() => App.Resetting += () => SelectedPresetIndex = 0;

    public ClientManager.SelectPresetData SelectData => _selectData;
    public CanvasGroup CanvasGroup { get; private set; } = null!;

    /// <summary>Raised after the screen has been updated.</summary>
    public Action? UpdateScreenAction { get; set; }

    /// <summary>The battle's music continues.</summary>
    public override AudioClipPlayer? AmbientPlayer => GameUI.GetScreenByType<HUDScreen>()?.AmbientPlayer;

    public override UIScreens GetScreenType() => UIScreens.KillScreen;

    protected override void AwakeEvent()
    {
        base.AwakeEvent();
        CanvasGroup = Object.Get<CanvasGroup>()!;
        _compass.Init();
        _presets = Array.ConvertAll(_slots, slot => _cardTemplate.Clone(slot));
    }

    public override void BattleInit()
    {
        base.BattleInit();
        _isGameFinished = false;
        // Their portraits, too, are prepared when the screen is painted unseen.
        ShowCards();
        if (KNet.NetworkEnviroment.IsOffline)
        {
            BattleManager.Instance.OnShowKillScreen -= OnShowKillScreen;
            BattleManager.Instance.OnShowKillScreen += OnShowKillScreen;
            return;
        }
        ClientManager.Instance.OnShowKillScreen -= OnShowKillScreen;
        ClientManager.Instance.OnShowKillScreen += OnShowKillScreen;
    }

    public override void BattleUnInit()
    {
        base.BattleUnInit();
        StopTasks();
        _selectData = default;
        SetScreenData(GetDefaultData());
        _compass.OnBattleLeft();
        _score.OnBattleLeft();
    }

    private void OnShowKillScreen(ClientManager.SelectPresetData data)
    {
        Run(OpenLater(data));
        if (!LaunchParams.Offline)
            ScreenReports.Died(data.killerData);
    }

    private IEnumerator<Wait> OpenLater(ClientManager.SelectPresetData data)
    {
        yield return Wait.Seconds(OpenDelay);
        // Not if the battle has ended or was left in the meantime.
        if (ClientManager.Instance.State == ClientState.Playing && !BattleManager.Instance.IsLocalPlayerAlive)
            GameUI.OpenScreen(UIScreens.KillScreen, new ScreenData(data));
    }

    public override UI2.ScreenData GetDefaultData() => new ScreenData(default);

    public override void UpdateScreenData()
    {
        if (!BattleManager.Instance.Exists())
            return;
        CanvasGroup.Alpha = 1;
        UIManager screens = UIManager.Instance;
        Character? local = BattleManager.Instance.LocalCharacter.OrNull();
        _score.Init(screens.GameCamera.OrNull()?.Camera!, screens.UiCanvas, screens.UiHelper!);
        _score.OnScreenEnable(local);
        _compass.OnScreenEnable(local);
        _selectData = CastData<ScreenData>()!.Data;
        ShowCards();
        FocusPreset(-1);
        _boundPreset = _sentPreset = -1;
        _gotoBattleButton.Clicked.Clear();
        ClearKillerInfo();
        StopTasks();
        SelectPresetMessage.KillerData data = GetKillerData(local);
        Character? killer = data.killer.OrNull();
        if (
            killer != null
            && local != null
            && killer.GetTeamId() != local.GetTeamId()
            && killer.GetTeamId() != TeamId.ZOMBIE
        )
            ShowKillerInfo(data);
        else
            ShowMishap(local);
        UpdateScreenAction?.Invoke();
        // The choice depends on the times on the cards.
        ShowTimes();
        FocusPresetForCooldown();
    }

    /// <summary>The player's choice outlives a change of his account.</summary>
    public override void OnDataChanged()
    {
        if (!isScreenEnabled || !BattleManager.Instance.Exists())
            return;
        ShowCards();
        ShowTimes();
    }

    private void ShowCards()
    {
        for (int i = 0; i < _presets.Length; i++)
        {
            HeroData? hero = GameDataConfig.Instance.GetHero(Account.Instance.GetPresetHero(i));
            _slots[i].IsActive = hero != null;
            if (hero != null)
                _presets[i].SetHeroData(hero, OnCardClick, true, false);
        }
    }

    private void ShowTimes()
    {
        UpdateGotoBattleButtonAndItsText();
        ShowMatchTime(BattleManager.Instance.RemainingTime);
        for (int i = 0; i < _presets.Length; i++)
            if (_slots[i].IsActive)
                _presets[i].UpdateRespawnCardStatus(i);
    }

    public void FocusPreset(int index)
    {
        if (index != -1)
            SelectedPresetIndex = index;
        for (int i = 0; i < _presets.Length; i++)
            _presets[i].SetFrame(i == index);
    }

    /// <summary>
    /// Highlights the ready preset with the shortest waiting time; the first one if several are equal.
    /// </summary>
    private void FocusPresetForCooldown()
    {
        int best = -1;
        for (int i = 0; i < _presets.Length; i++)
            if (
                _slots[i].IsActive
                && IsReady(i)
                && (best < 0 || _presets[i].CurrentCharacterSecond < _presets[best].CurrentCharacterSecond)
            )
                best = i;
        if (best >= 0)
            OnCardClick(_presets[best]);
    }

    private static bool IsReady(int preset) => LocalPlayerState.Instance!.GetWaitTimeForPresetMs(preset) < 1;

    public void OnCardClick(HeroCard card)
    {
        int index = Array.IndexOf(_presets, card);
        if (index < 0 || !IsReady(index))
            return;
        FocusPreset(index);
        _boundPreset = index;
        _gotoBattleButton.Clicked.Clear();
        _gotoBattleButton.Clicked.Add(() => GoToBattleNew(_sentPreset = index));
        _gotoBattleButton.Clicked.Add(() => _player.OrNull()?.Play());
    }

    public static void GoToBattleNew(int index)
    {
        if (KNet.NetworkEnviroment.IsOffline)
            BattleManager.Instance.ChangePreset(index);
        else
        {
            PresetSelectedMessage message = KNet.AbstractMessage.GetMessage<PresetSelectedMessage>(
                GameMessageType.PresetSelected
            );
            message.presetIndex = index;
            KNet.NetworkEnviroment.Client.SendMessage(message, KNet.UDPSendType.Reliable);
        }
        ScreenReports.PresetChosen(index);
    }

    /// <summary>Respawns with the selected preset.</summary>
    public void OnGotoBattleClicked()
    {
        if (KNet.NetworkEnviroment.IsOffline)
        {
            if (LocalPlayerState.GetOfflinePlayer() is { } player)
                player.playerWantsRespawn = true;
        }
        else
            KNet.NetworkEnviroment.Client.SendMessage(
                KNet.AbstractMessage.GetMessage<GotoBattleOnRespawnScreenMessage>(
                    GameMessageType.GotoBattleOnRespawnScreen
                ),
                KNet.UDPSendType.Reliable
            );
    }

    public void BackButtonClicked() => ClientManager.Instance.LeaveMatch(false);

    /// <summary>In seconds.</summary>
    public static float TimeUntilPlayButtonClickCanBeMade() =>
        LocalPlayerState.Instance!.GetRespawnButtonTimeRemainingMs() / 1000f;

    public override void UpdateScreen()
    {
        base.UpdateScreen();
        if (!isScreenEnabled || !BattleManager.Instance.Exists())
            return;
        BattleManager battle = BattleManager.Instance;
        Character? local = battle.LocalCharacter.OrNull();
        _compass.UpdateComponent(local, false);
        _score.UpdateComponent(local, true);
        bool staysOpen =
            !(battle.IsLocalPlayerAlive && _timer > OpenDelay)
            && !BattleManager.IsTutorial
            && ClientManager.Instance.IsSelectingPreset;
        if (!staysOpen)
        {
            Disable();
            GameUI.OpenScreen(UIScreens.HUDScreen);
            if (!LaunchParams.Offline)
                ScreenReports.Spawned(DevToDevManager.Instance.LastSpawnedCharacterIndex, isFirst: false);
            return;
        }
        _timer += Clock.Delta;
        ShowTimes();
        if (_boundPreset < 0)
            FocusPresetForCooldown();
        ReadKeys();
        SendChoiceInTime();
    }

    /// <summary>
    /// Without a button press, the player respawns automatically once the dead hero is ready again, with the preset
    /// that was sent last. Sending the highlighted preset earlier would end the time to choose.
    /// </summary>
    private void SendChoiceInTime()
    {
        if (
            _boundPreset >= 0
            && _boundPreset != _sentPreset
            && LocalPlayerState.Instance!.GetSelectedPresetRespawnRemainingTimeMs() <= ChoiceLead
        )
            GoToBattleNew(_sentPreset = _boundPreset);
    }

    private void ShowMatchTime(int milliseconds)
    {
        int seconds = milliseconds < 1 ? -1 : milliseconds / 1000;
        if (seconds == _shownMatchTime)
            return;
        _shownMatchTime = seconds;
        _matchTime.Value = seconds < 0 ? "" : TimeFormatter.FormatMinutesAndSeconds(seconds);
    }

    private void UpdateGotoBattleButtonAndItsText()
    {
        float left = TimeUntilPlayButtonClickCanBeMade();
        bool isLocked = left >= Unlocked;
        _gotoBattleButton.Object.IsActive = !isLocked;
        _toBattleButtonDisabled.IsActive = isLocked;
        int seconds = (int)left;
        if (isLocked && seconds != _shownWait)
            _respawnTime.Value = TimeFormatter.FormatMinutesAndSeconds(_shownWait = seconds);
    }

    private void ReadKeys()
    {
        if (DialogMessageScreen.IsShown)
            return;
        if (Keys.WentDown(_leaveKey))
            OnHomeButtonClicked();
        for (int i = 0; i < Math.Min(_presetKeys.Length, _presets.Length); i++)
            if (Keys.WentDown(_presetKeys[i]) && _slots[i].IsActive)
                OnCardClick(_presets[i]);
        if (Keys.WentDown(_gotoBattleKey) && _gotoBattleButton.Object.IsActive)
            _gotoBattleButton.Clicked.Raise();
    }

    public override void LateUpdateScreen()
    {
        base.LateUpdateScreen();
        GameUI.GetScreenByType<HUDScreen>()?.UpdateMusic();
        if (
            !isScreenEnabled
            || _isGameFinished
            || BattleManager.Instance.OrNull() is not { IsGameFinished: true }
        )
            return;
        _isGameFinished = true;
        VictoryScreen.ShowVictoryScreen();
    }

    public override void Disable()
    {
        base.Disable();
        StopTasks();
        ClearKillerInfo();
        _timer = 0;
    }
}

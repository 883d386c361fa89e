using Game.Meta;
using KNet;

namespace Game.UI2;

/// <summary>Shows both teams before a match and lets the player choose the first hero.</summary>
public sealed class PrematchScreenNew : AbstractScreen2
{
    public sealed class ScreenData : UI2.ScreenData
    {
        public MatchInfo? MatchInfo;
        public bool CanSelectPresets;
        public bool Offline;
    }

    private const int Ticks = 5;
    private const int OfflineSeconds = 4;

    /// <summary>Initial volume of the countdown sound, and its increase per second.</summary>
    private const float VolumeStep = 0.1f;

    /// <summary>The column of the local player's team.</summary>
    [Authored]
    private SceneObject _leftGrid = null!;

    [Authored]
    private SceneObject _rightGrid = null!;

    [Authored]
    private MatchPlayerInfo _playerCard = null!;

    [Authored]
    private SceneObject _heroesBlock = null!;

    [Authored]
    private PrematchHeroCard _heroCard = null!;

    [Authored]
    private SceneObject _heroesGrid = null!;

    [Authored]
    private Image _mapBackground = null!;

    [Authored]
    private Text _mapName = null!;

    [Authored]
    private Text _mapType = null!;

    [Authored]
    private Text _timer = null!;

    [Authored]
    private Image _timerBackground = null!;

    /// <summary>A hint that is shown while the level loads.</summary>
    [Authored]
    private Text? _hint;

    [Authored]
    private AudioClipPlayer? _audioPlayer;

    /// <summary>A sound that gets louder during the countdown.</summary>
    [Authored]
    private SoundSource? _pitchMachine;

    private readonly List<PrematchHeroCard> _heroCards = [];
    private readonly List<MatchPlayerInfo> _playerCards = [];
    private PoolContainer<PrematchHeroCard> _heroCardPool = null!;
    private PoolContainer<MatchPlayerInfo> _playerCardPool = null!;

    /// <summary>Kept for the next match.</summary>
    private int _currentIndex;
    private bool _isPresetSent;
    private bool _offline;
    private Coroutine? _ticking;
    private bool _backButtonClicked;

    public override UIScreens GetScreenType() => UIScreens.PrematchScreen;

    public override UI2.ScreenData GetDefaultData() => new ScreenData();

    protected override void AwakeEvent()
    {
        base.AwakeEvent();
        _mapBackground.Object.IsActive = false;
        _playerCardPool = new(_playerCard, 10);
        _heroCardPool = new(_heroCard, 3);
    }

    /// <summary>Empty, because presets and teams don't change after matchmaking.</summary>
    public override void OnDataChanged() { }

    public override void UpdateScreenData()
    {
        TutorialTimeHistory.RecordTime(UIScreens.PrematchScreen);
        StoreCards();
        _timerBackground.FillAmount = 0;
        _timer.Value = "...";
        _isPresetSent = false;
        if (CastData<ScreenData>() is not { MatchInfo: { } match } data)
            return;
        _offline = data.Offline;
        if (_offline)
            _currentIndex = LocalSettings.Instance.ActivePreset;
        bool isHintShown = _offline && MatchmakerScreenConfig.Instance.hints.Length > 0;
        UiElements.Show(_hint.OrNull()?.Object.Parent, isHintShown);
        UiElements.Write(
            _hint,
            isHintShown
                ? TextsManager.GetText(
                    RandomUtils
                        .PickRandom<GameplayHintData>(MatchmakerScreenConfig.Instance.hints)
                        .description
                )
                : ""
        );
        LevelData? level = LevelsConfig.Instance.GetLevel(match.levelId);
        _mapName.Value = TextsManager.GetText(level?.name ?? "").ToUpperInvariant();
        LevelData.MissionType mission = level?.missionType ?? default;
        _mapType.Value = string.IsNullOrEmpty(level?.description)
            ? UINotificationsConfig.Instance.GetLocalizedGameModeText(mission) ?? ""
            : TextsManager.GetText(level.description);
        _mapBackground.Sprite = level?.mapBackground;
        FitMap();
        _mapBackground.Object.IsActive = level?.mapBackground.Exists() == true;
        SetPresetsActive(data.CanSelectPresets && mission != LevelData.MissionType.Tutorial);
        FillTeams(match);
    }

    /// <summary>The picture fills the window; what doesn't fit is cut off.</summary>
    private void FitMap()
    {
        Vector2 screen = Object.Get<UiRect>()!.Rect.Size;
        _mapBackground.Rect.Size = new Vector2(16, 9) * Math.Max(screen.X / 16, screen.Y / 9);
    }

    private void FillTeams(MatchInfo match)
    {
        TeamId own = Array.Find(match.players, player => player.isLocal)?.team ?? TeamId.GANG;
        if (own is not (TeamId.GANG or TeamId.SWAT))
            own = TeamId.GANG;
        FillColumn(match, own, true);
        if (match.players.Length > 1)
            FillColumn(match, own == TeamId.SWAT ? TeamId.GANG : TeamId.SWAT, false);
    }

    /// <summary>Squads come first, then players by rating.</summary>
    private void FillColumn(MatchInfo match, TeamId team, bool isLeft)
    {
        foreach (
            MatchInfo.Player player in match
                .players.Where(player => player.team == team)
                .OrderByDescending(player =>
                    match.players.Count(other => other.groupIndex == player.groupIndex)
                )
                .ThenByDescending(player => player.rating)
        )
        {
            MatchPlayerInfo card = _playerCardPool.GetItem(isLeft ? _leftGrid : _rightGrid);
            card.Object.Index = int.MaxValue;
            _playerCards.Add(card);
            card.SetData(
                player.isLocal ? Account.Instance.Name : player.name,
                player.isLocal,
                player.tag,
                AvatarConfig.Instance.GetAvatar(player.avatarId),
                PostmatchScreenLeadersTab.Country(player.countryCode),
                isLeft,
                GameDataConfig.Instance.GetClanFlag(player.flagId)
            );
        }
    }

    private void SetPresetsActive(bool canChoose)
    {
        _heroesBlock.IsActive = canChoose;
        if (!canChoose)
            return;
        for (int i = 0; i < Account.Instance.Presets.Count; i++)
        {
            if (GameDataConfig.Instance.GetHero(Account.Instance.GetPresetHero(i)) is not { } hero)
                continue;
            PrematchHeroCard card = _heroCardPool.GetItem(_heroesGrid);
            card.Object.Index = int.MaxValue;
            _heroCards.Add(card);
            card.SetHeroData(hero, i, OnCardClick);
        }
        FocusPreset(_currentIndex);
    }

    private void FocusPreset(int preset)
    {
        _currentIndex = preset;
        foreach (PrematchHeroCard card in _heroCards)
            card.SetFrame(card.Preset == preset);
    }

    private void OnCardClick(PrematchHeroCard card)
    {
        FocusPreset(card.Preset);
        if (_offline)
            (LocalSettings.Instance.ActivePreset, _isPresetSent) = (card.Preset, true);
        else
            SendPresetIndex();
    }

    /// <summary>Offline the match starts as soon as the player has chosen a hero.</summary>
    public IEnumerator<Wait> CountDownOffline()
    {
        yield return Wait.Frame;
        float left = _heroesBlock.IsActive ? OfflineSeconds : 0;
        for (; left > 0 && isScreenEnabled && !_isPresetSent; left -= Clock.RealDelta)
        {
            string seconds = MathF.Ceiling(left).ToString();
            if (_timer.Value != seconds)
                Tick();
            (_timer.Value, _timerBackground.FillAmount) = (seconds, left / OfflineSeconds);
            yield return Wait.Frame;
        }
        (_timer.Value, _timerBackground.FillAmount) = ("...", 1);
        yield return Wait.RealSeconds(UIManager.TimeToSee);
    }

    /// <summary>The server accepts the choice only until the match starts.</summary>
    public void SendPresetIndex()
    {
        if (ClientManager.Instance.State != ClientState.WaitingGameStart)
            return;
        PresetSelectedMessage message = AbstractMessage.GetMessage<PresetSelectedMessage>(
            GameMessageType.PresetSelected
        );
        message.presetIndex = _currentIndex;
        NetworkEnviroment.Client.SendMessage(message, UDPSendType.Reliable);
        AnalyticsManager.Instance.ChangedLoadout(_currentIndex);
        _isPresetSent = true;
    }

    public override void UpdateScreen()
    {
        base.UpdateScreen();
        if (!isScreenEnabled)
            return;
        // The window may be resized meanwhile.
        FitMap();
        ClientManager session = ClientManager.Instance;
        if (!_offline && session.IsReadyToShowClientMatchTimer)
            ShowTime(session.ClientReadyTimeUTC - Clock.Utc, session.WaitGameStartDuration);
        if (!_isPresetSent)
            SendPresetIndex();
    }

    private void ShowTime(TimeSpan left, int whole)
    {
        bool isRunning = left > TimeSpan.Zero;
        int seconds = (int)left.TotalSeconds;
        _timer.Value = isRunning ? seconds.ToString() : "...";
        _timerBackground.FillAmount = isRunning && whole > 0 ? (float)seconds / whole : 1;
        if (isRunning)
            _ticking ??= Run(PlaySound());
    }

    private IEnumerator<Wait> PlaySound()
    {
        for (int i = 0; i < Ticks; i++)
        {
            Tick();
            yield return Wait.Seconds(1);
        }
    }

    private void Tick()
    {
        _audioPlayer.OrNull()?.Play();
        if (!_pitchMachine.Exists())
            return;
        _pitchMachine.Volume += VolumeStep;
        if (!_pitchMachine.IsPlaying)
            _pitchMachine.Play();
    }

    private void StopSound()
    {
        _ticking?.Stop();
        _ticking = null;
        if (!_pitchMachine.Exists())
            return;
        _pitchMachine.Stop();
        _pitchMachine.Volume = VolumeStep;
    }

    public override void Disable()
    {
        ClientManager.Instance.SendMatchMakingLog("Closing pre-match screen");
        StopSound();
        if (!_backButtonClicked)
            ScreenReports.Spawned(_currentIndex, isFirst: true);
        _backButtonClicked = false;
        _mapBackground.Object.IsActive = false;
        StoreCards();
        base.Disable();
    }

    private void StoreCards()
    {
        foreach (PrematchHeroCard card in _heroCards)
            _heroCardPool.StoreItem(card);
        foreach (MatchPlayerInfo card in _playerCards)
            _playerCardPool.StoreItem(card);
        _heroCards.Clear();
        _playerCards.Clear();
    }

    public void BackButtonClicked()
    {
        _backButtonClicked = true;
        ClientManager.Instance.LeaveMatch(false);
    }

    public override void OnBackButtonClicked() => BackButtonClicked();
}

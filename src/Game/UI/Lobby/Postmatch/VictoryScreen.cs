namespace Game.UI2;

/// <summary>Ends a battle: fades out the scene and its sounds and shows the result.</summary>
public sealed class VictoryScreen : AbstractScreen2
{
    private const float SoundFadeTime = 2.5f;

    private static VictoryScreen? _instance;

    [Authored]
    private SceneObject _victoryTemplate = null!;

    [Authored]
    private SceneObject _defeatTemplate = null!;

    [Authored]
    private SceneObject _tutorialTemplate = null!;

    /// <summary>Position of the text above the scores.</summary>
    [Authored]
    private SceneObject _upRoot = null!;

    /// <summary>Position of the text without scores.</summary>
    [Authored]
    private SceneObject _middleRoot = null!;

    [Authored]
    private Text _allyScore = null!;

    [Authored]
    private Text _axisScore = null!;

    [Authored]
    private SceneObject _conditionalMiddle = null!;

    /// <summary>Explains why the match ended.</summary>
    [Authored]
    private Text _verdict = null!;

    [Authored]
    private SceneObject? _fxSmoke;

    [Authored]
    private Image _fade = null!;

    [Authored]
    private CanvasGroup[] _canvasGroups = [];

    [Authored]
    private Curve? _fadeCurve;

    [Authored]
    private float _fadeTime = 2;

    [Authored]
    private float _showTime = 1;

    [Authored]
    private float _accentDelay = 1;

    private Canvas _fadeInCanvas = null!;
    private CanvasGroup[]? _fadeOutCanvases;
    private AudioClipPlayer? _accent;

    public static void ShowVictoryScreen()
    {
        if (_instance.Exists())
            _instance.Run(_instance.Banner());
    }

    public override UIScreens GetScreenType() => UIScreens.VictoryScreen;

    protected override void AwakeEvent()
    {
        base.AwakeEvent();
        _instance = this;
        _fadeInCanvas = _fade.Object.Get<Canvas>()!;
        UiElements.Show(_fxSmoke, false);
    }

    public override void Enable()
    {
        base.Enable();
        UiElements.Show(_fxSmoke, true);
    }

    public override void Disable()
    {
        base.Disable();
        Run(FadeInSound());
        UiElements.Show(_fxSmoke, false);
    }

    /// <summary>If the player leaves while the scene fades out, nothing of it goes on.</summary>
    public override void BattleUnInit()
    {
        base.BattleUnInit();
        if (!_fadeInCanvas.IsEnabled)
            return;
        StopTasks();
        _accent.OrNull()?.Stop();
        _canvas!.IsEnabled = _fadeInCanvas.IsEnabled = false;
        SetSoundAudioVolume();
    }

    private IEnumerator<Wait> FadeInSound()
    {
        yield return Wait.Seconds(SoundFadeTime);
        SetSoundAudioVolume();
    }

    /// <summary>Restores the volumes from the settings, which may have changed since the battle.</summary>
    public void SetSoundAudioVolume() => AudioManager.Instance.OrNull()?.UpdateAudio(0);

    private IEnumerator<Wait> Banner()
    {
        _fadeOutCanvases ??=
        [
            .. ((UIScreens[])[UIScreens.HUDScreen, UIScreens.KillScreen])
                .Select(screen => GameUI.GetScreen(screen).OrNull()?.Object.Get<CanvasGroup>())
                .OfType<CanvasGroup>(),
        ];
        _accent = MakeCaption().GetBelow<AudioClipPlayer>(true);
        _canvas!.IsEnabled = _fadeInCanvas.IsEnabled = true;
        foreach (CanvasGroup group in _canvasGroups)
            group.Alpha = 0;
        Run(Accent());
        (LocalSettings settings, AudioManager audio) = (LocalSettings.Instance, AudioManager.Instance);
        Run(SceneObjectUtils.CrossFade(settings.SoundVolume, 0, _fadeTime, audio.SetSoundVolume, 0));
        Run(SceneObjectUtils.CrossFade(settings.MusicVolume, 0, _fadeTime, audio.SetMusicVolume, 0));
        Run(SceneObjectUtils.CrossFade(0, 1, _fadeTime, Fade, 0, _fadeCurve));
        Run(SceneObjectUtils.CrossFade(0, 1, _showTime, Show, _fadeTime));
        yield return Wait.Seconds(_fadeTime);
        // The player may have left in this frame.
        if (ClientManager.Instance.State != ClientState.PlayingFinishedGame)
            yield break;
        GameUI.OpenScreen(UIScreens.VictoryScreen);
        UiElements.Show(UIManager.Instance.GameScreen, false);

        void Fade(float value)
        {
            _fade.Color = _fade.Color.WithAlpha(value);
            foreach (CanvasGroup group in _fadeOutCanvases!)
                group.Alpha = 1 - value;
        }

        void Show(float value)
        {
            foreach (CanvasGroup group in _canvasGroups)
                group.Alpha = value;
        }
    }

    private SceneObject MakeCaption()
    {
        BattleManager battle = BattleManager.Instance;
        TeamId own = LocalPlayerState.Instance.OrNull()?.teamId ?? TeamId.GANG;
        bool hasWon = battle.WinnerTeam == own,
            hasScores = UI.GameScreenComponents.Score.IsCounted(battle.MissionType);
        foreach (SceneObject old in (SceneObject[])[.. _upRoot.Children, .. _middleRoot.Children])
            old.DestroyNow();
        _conditionalMiddle.IsActive = hasScores;
        bool isGang = own == TeamId.GANG;
        _allyScore.Value = hasScores ? (isGang ? battle.GangScore : battle.SwatScore).ToString() : "";
        _axisScore.Value = hasScores ? (isGang ? battle.SwatScore : battle.GangScore).ToString() : "";
        _verdict.Value = UI.GameScreenComponents.MatchRules.GetVerdict(battle, own);
        SceneObject template =
            BattleManager.IsTutorial ? _tutorialTemplate
            : hasWon ? _victoryTemplate
            : _defeatTemplate;
        SceneObject caption = template.Clone(hasScores ? _upRoot : _middleRoot);
        caption.IsActive = true;
        return caption;
    }

    private IEnumerator<Wait> Accent()
    {
        yield return Wait.Seconds(_accentDelay);
        _accent.OrNull()?.Play();
    }
}

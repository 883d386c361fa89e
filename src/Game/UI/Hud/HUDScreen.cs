/*
 * Runs the battle screen by passing the stages of a match on to the authored components: set-up,
 * screen enabled, game start, update, game over, screen disabled and battle left. Enable and
 * BattleInit both go through UpdateWithLocalCharacter, which picks the character to follow and
 * hands it to the camera and the components, so OnScreenEnable can arrive more than once per
 * battle. LateUpdateScreen repeats the pick, then updates music, camera and components. Once the
 * battle has been over for the set delay, it sends OnGameOver a single time and opens the victory
 * screen.
 */
using Game.UI.GameScreenComponents;
using Timer = Game.UI.GameScreenComponents.Timer;

namespace Game.UI2;

/// <summary>
/// The battle screen: an ordered list of HUD components, the on-screen joysticks and the message slots.
/// </summary>
public sealed partial class HUDScreen : AbstractScreen2
{
    /// <summary>In seconds.</summary>
    private const float MusicFade = 1;

    /// <summary>In update order.</summary>
    [Authored]
    private GameScreenComponent[] _components = [];

    /// <summary>Seconds after the end of the battle for which the components are still updated.</summary>
    [Authored]
    private float _disableDelay = 2;

    [Authored]
    private ScreenJoystick[] _screenJoysticks = [];

    [Authored]
    private Button? _homeButton;

    [Authored]
    private SpectatorController? _spectatorController;

    [Authored]
    private AudioClipPlayer? _startAudio;

    /// <summary>Replaces the other music in the last seconds of the battle.</summary>
    [Authored]
    private AudioClipPlayer? _lastMusic;

    /// <summary>
    /// Set when OnGameOver has been sent, so that later updates don't send it again. Enable resets
    /// it.
    /// </summary>
    private bool _isGameFinished;
    /// <summary>
    /// True from the switch to the last music until BattleUnInit. It decides what AmbientPlayer
    /// returns and keeps UpdateMusic from starting the music twice.
    /// </summary>
    private bool _isLastMusic;

    /// <summary>
    /// Builds a new array on each access, so a caller can't replace the elements of the screen's
    /// own one.
    /// </summary>
    public ScreenJoystick[] ScreenJoysticks => [.. _screenJoysticks];
    public CanvasGroup CanvasGroup { get; set; } = null!;
    public ActionButtonsComponent? ActionButtons { get; set; }

    public override AudioClipPlayer? AmbientPlayer => _isLastMusic ? _lastMusic : base.AmbientPlayer;

    public override UIScreens GetScreenType() => UIScreens.HUDScreen;

    protected override void AwakeEvent()
    {
        base.AwakeEvent();
        _multitouchEnabled = true;
        CanvasGroup = Object.Get<CanvasGroup>()!;
        // Compares exact types, so a component derived from ActionButtonsComponent isn't found.
        // Without a match the property becomes null.
        ActionButtons =
            Array.Find(_components, c => c.GetType() == typeof(ActionButtonsComponent))
            as ActionButtonsComponent;
    }

    public override void MandatoryInit()
    {
        base.MandatoryInit();
        UIManager screens = UIManager.Instance;
        // The camera argument is null if there is no game camera.
        foreach (GameScreenComponent component in _components)
            component.Init(screens.GameCamera.OrNull()?.Camera!, screens.UiCanvas, screens.UiHelper!);
    }

    public override void BattleInit()
    {
        base.BattleInit();
        // If there is a character to follow, the components get OnScreenEnable here, before
        // OnGameStart below.
        UpdateWithLocalCharacter();
        _inGameInfo.OrNull()?.Init();
        foreach (GameScreenComponent component in _components)
            component.OnGameStart();
        _startAudio.OrNull()?.Play();
        _areControlsDue = !BattleManager.IsTutorial && Account.Instance.MatchesCount < _matchesWithControls;
    }

    public override void BattleUnInit()
    {
        base.BattleUnInit();
        foreach (GameScreenComponent component in _components)
            component.OnBattleLeft();
        // Has to precede the reset of the flag, which is the only record that this music was
        // started.
        if (_isLastMusic)
            _lastMusic.OrNull()?.Stop(MusicFade);
        _isLastMusic = false;
    }

    /// <summary>The death screen calls this too, because it continues the battle's music.</summary>
    internal void UpdateMusic()
    {
        // RemainingTime is in milliseconds, hence the division before the comparison with
        // Timer.Last. If the battle is missing, finished or out of time, the music stays as it is.
        if (
            _isLastMusic
            || !_lastMusic.Exists()
            || BattleManager.Instance is not { IsGameFinished: false, RemainingTime: > 0 } battle
            || battle.RemainingTime / 1000 > Timer.Last
        )
            return;
        // The flag must change after this call. Once it is set, AmbientPlayer returns the last
        // music, and the earlier player would go on playing.
        AmbientPlayer.OrNull()?.Stop(MusicFade);
        _isLastMusic = true;
        _lastMusic.Play(MusicFade);
    }

    public override void Enable()
    {
        base.Enable();
        StopTasks();
        _isGameFinished = false;
        foreach (HudMessage slot in _hudMessages)
            slot.FadeGroup.SetActive(false, true, false);
        UpdateWithLocalCharacter();
        CanvasGroup.Alpha = 1;
        foreach (ScreenJoystick stick in _screenJoysticks)
            stick.ResetPointerId();
        SwitchTexts(true);
    }

    /// <summary>
    /// Does nothing without a battle. With a battle but no character to follow, only the spectator
    /// controller and the camera are prepared, and the components aren't enabled until a later call
    /// finds a character.
    /// </summary>
    public void UpdateWithLocalCharacter()
    {
        if (!BattleManager.Instance.Exists())
            return;
        _spectatorController.OrNull()?.OnScreenEnable(null);
        if (UIManager.Instance.GameCamera.OrNull() is { } camera)
            camera.SpectatorController = _spectatorController;
        if (PickTarget() is not { } character)
            return;
        UIManager screens = UIManager.Instance;
        if (screens.GameScreen.Exists())
            screens.GameScreen.IsActive = true;
        UpdateGameCamera(character, true);
        foreach (GameScreenComponent component in _components)
            component.OnScreenEnable(character);
        if (_homeButton.Exists())
            _homeButton.Object.IsActive = !BattleManager.IsTutorial;
        screens.HideDialogMessage(true);
    }

    public override void Disable()
    {
        base.Disable();
        UIManager.Instance.ToggleScreenJoysticks(false);
        foreach (GameScreenComponent component in _components)
            component.OnScreenDisable();
        foreach (ScreenJoystick stick in _screenJoysticks)
            stick.OnScreenDisable();
        SwitchTexts(false);
    }

    public override void LateUpdateScreen()
    {
        base.LateUpdateScreen();
        if (ClientManager.Instance.State is not (ClientState.Playing or ClientState.PlayingFinishedGame))
            return;
        // BattleInit sets the flag. It is used up even for a spectator, for whom ShowControls
        // isn't run.
        if (isScreenEnabled && _areControlsDue)
        {
            _areControlsDue = false;
            if (!LocalSettings.Instance.IsSpectator)
                Run(ShowControls());
        }
        UpdateMusic();
        // Until the delay has passed, all components are updated, even though the battle may have
        // ended. Afterwards only those with UpdateWhenScreenDisabled are.
        bool isOver = IsOverFor(_disableDelay);
        // For a spectator this also stores the pick in UIManager.SpectatorTarget, so it is more
        // than a lookup.
        Character? target = PickTarget();
        UpdateGameCamera(target, false);
        foreach (GameScreenComponent component in _components)
            if (!isOver || component.UpdateWhenScreenDisabled)
                component.UpdateComponent(target, false);
        if (BattleManager.IsTutorial)
            PointFingers();
        if (!isOver || _isGameFinished)
            return;
        // Set before the calls below, which must happen once per enabling of the screen.
        _isGameFinished = true;
        foreach (GameScreenComponent component in _components)
            component.OnGameOver();
        VictoryScreen.ShowVictoryScreen();
    }

    /// <summary>The character to follow. Spectators choose it.</summary>
    private Character? PickTarget() =>
        LocalSettings.Instance.IsSpectator && _spectatorController.Exists()
            ? UIManager.Instance.SpectatorTarget = _spectatorController.PickTarget()
            : BattleManager.Instance.LocalCharacter.OrNull();

    /// <summary>Whether the battle ended more than this many seconds ago.</summary>
    internal static bool IsOverFor(float seconds) =>
        BattleManager.Instance is { IsGameFinished: true } battle
        && seconds * 1000 < KNet.NetworkEnviroment.TimeManager.CurrentTime - battle.FinishTime;

    /// <summary>
    /// Does nothing without a game camera. With one, BattleManager.Instance must exist, because its
    /// sky box and height settings are read here. The target may be null.
    /// </summary>
    internal static void UpdateGameCamera(Character? target, bool immediately) =>
        UIManager
            .Instance.GameCamera.OrNull()
            ?.UpdateCamera(
                target,
                immediately,
                BattleManager.Instance.EnableSkyBox,
                BattleManager.Instance.LowestHeigth
            );

    /// <summary>Asks for confirmation before leaving the match.</summary>
    [CalledByContent]
    public void BackButtonClicked() => ClientManager.Instance.TryLeaveMatch();

    public void LaunchPerformanceToolsButtonClicked()
    {
        if (!Scenes.IsLoaded("PerformanceDebug"))
            Scenes.Load("PerformanceDebug", true);
    }

    /// <summary>Position in x and y, size in z, as stored in the player's HUD layout.</summary>
    public static Vector3 GetPositionAndSize(UiRect rectTransform) =>
        new(rectTransform.AnchoredPosition, rectTransform.Object.LocalScale.X);

    /// <summary>
    /// Reverses GetPositionAndSize. A single number holds the size, so X and Y get the same scale:
    /// (10, 20, 1.5) gives the position (10, 20) and the scale (1.5, 1.5, 1).
    /// </summary>
    public static void SetPositionAndSize(UiRect rectTransform, Vector3 positionAndScale)
    {
        rectTransform.AnchoredPosition = new(positionAndScale.X, positionAndScale.Y);
        rectTransform.Object.LocalScale = new(positionAndScale.Z, positionAndScale.Z, 1);
    }
}

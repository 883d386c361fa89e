/*
 * Drives a list of HUD components through the life of the battle screen. MandatoryInit initialises
 * them, Enable and Disable pass on opening and closing, and LateUpdateScreen picks the target,
 * moves the camera and updates the components. The target is the spectated character or the local
 * one, and may be null. Some time after the end of the battle, the components get OnGameOver, the
 * global group is hidden and updates go on just for components that ask for them.
 */
using Game.UI.GameScreenComponents;

namespace Game.UI;

/// <summary>The first version of the battle screen, with the same components. No longer opened by the game.</summary>
public sealed class GameScreen : AbstractScreen
{
    [Authored]
    private CustomCanvasGroup _globalGroup = null!;

    [Authored]
    private WeaponHUD? _weaponHUD;

    [Authored]
    private BattlePointIndicator? _battlePointIndicator;

    [Authored]
    private SpectatorController _spectatorController = null!;

    [Authored]
    private GameScreenComponent[] _components = [];

    /// <summary>Seconds after the end of the battle for which the components are still updated.</summary>
    [Authored]
    private float _disableDelay = 2;

    /// <summary>Muted when the screen is closed.</summary>
    [Authored]
    private MixerGroup[] _gameplayAudio = [];

    [Authored]
    private float _gameplayAudioDisableDelay;

    [Authored]
    private Canvas[] _canvases = [];

    /// <summary>
    /// Lets OnGameOver run once per opening of the screen; Enable resets it.
    /// </summary>
    private bool _isGameFinished;

    public WeaponHUD? WeaponHUD => _weaponHUD;
    public BattlePointIndicator? BattlePointIndicator => _battlePointIndicator;
    public static GameCamera? GameCamera => UIManager.Instance.GameCamera;

    public override void MandatoryInit()
    {
        base.MandatoryInit();
        UIManager screens = UIManager.Instance;
        // The camera may be null here in spite of the parameter's type, so a component's Init
        // can't rely on it.
        foreach (GameScreenComponent component in _components)
            component.Init(screens.GameCamera.OrNull()?.Camera!, screens.UiCanvas, screens.UiHelper!);
        SetActiveCanvases(false);
    }

    public override void Enable(int tabIndex, int dataId)
    {
        base.Enable(tabIndex, dataId);
        SetActiveCanvases(true);
        _isGameFinished = false;
        _globalGroup.SetActive(true, true);
        // Comes before PickTarget, which asks this controller for the character to watch.
        if (LocalSettings.Instance.IsSpectator)
            _spectatorController.OnScreenEnable(null);
        Character? target = PickTarget();
        // The camera is placed before the components are enabled, so they start with it already on
        // the target.
        UpdateGameCamera(target, true);
        foreach (GameScreenComponent component in _components)
            component.OnScreenEnable(target);
    }

    public override void Disable()
    {
        base.Disable();
        SetActiveCanvases(false);
        UIManager.Instance.ToggleScreenJoysticks(false);
        foreach (GameScreenComponent component in _components)
            component.OnScreenDisable();
        Utils.AudioManager.Stop(_gameplayAudio, _gameplayAudioDisableDelay);
    }

    public override void LateUpdateScreen()
    {
        base.LateUpdateScreen();
        if (ClientManager.Instance.State is not (ClientState.Playing or ClientState.PlayingFinishedGame))
            return;
        Character? target = PickTarget();
        UpdateGameCamera(target, false);
        // True once the battle has been over for the delay. Until then the components keep
        // updating even though it has ended.
        bool isOver = UI2.HUDScreen.IsOverFor(_disableDelay);
        foreach (GameScreenComponent component in _components)
            if (!isOver || component.UpdateWhenScreenDisabled)
                component.UpdateComponent(target, false);
        if (!isOver)
            return;
        // Runs in the first frame after the delay, following that frame's updates, so OnGameOver
        // has the last word over them.
        if (!_isGameFinished)
            foreach (GameScreenComponent component in _components)
                component.OnGameOver();
        _isGameFinished = true;
        _globalGroup.SetActive(false);
    }

    /// <summary>
    /// For a spectator this also stores the choice in UIManager.SpectatorTarget, so calling it is
    /// more than a read.
    /// </summary>
    private Character? PickTarget() =>
        LocalSettings.Instance.IsSpectator
            ? UIManager.Instance.SpectatorTarget = _spectatorController.PickTarget()
            : BattleManager.Instance.LocalCharacter.OrNull();

    public static void UpdateGameCamera(Character? target, bool immediately) =>
        UI2.HUDScreen.UpdateGameCamera(target, immediately);

    public void SetActiveCanvases(bool flag)
    {
        foreach (Canvas canvas in _canvases)
            canvas.IsEnabled = flag;
    }
}

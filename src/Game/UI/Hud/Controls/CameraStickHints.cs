/*
 * Keeps one hint panel that is shown either for a limited time or forced by a tutorial.
 * UpdateComponent handles the tutorial first and applies the driving rules only if nothing is
 * forced. Show and Hide maintain _showing and _forced, and a forced showing ends only through
 * Hide(true).
 */
namespace Game.UI.GameScreenComponents;

/// <summary>
/// Shows how to steer: for some seconds whenever the player starts driving, or as long as a tutorial requires it.
/// </summary>
public sealed class CameraStickHints : GameScreenComponent
{
    [Authored]
    private FadeGroup _hintsFadeGroup = null!;

    [Authored]
    private float _timeToShow = 4;

    private bool _showing;
    private bool _forced;
    /// <summary>
    /// Set when the hints appear for a drive and cleared once the player no longer drives, so each
    /// drive shows them at most once.
    /// </summary>
    private bool _showedOnce;
    /// <summary>
    /// Set only by a showing that isn't forced: one started at 10 with the default of 4 ends after
    /// 14.
    /// </summary>
    private double _endShowTime;

    public override void OnScreenEnable(Character? target) => _hintsFadeGroup.SetActive(false, true, false);

    public override void OnScreenDisable() => _hintsFadeGroup.SetActive(false, true, false);

    public void Show(bool forced)
    {
        // A tutorial calls this on every update, so a showing under way is left alone and keeps
        // its mode.
        if (_showing)
            return;
        _showing = true;
        _forced = forced;
        _hintsFadeGroup.SetActive(true);
        if (!forced)
            _endShowTime = Clock.Now + _timeToShow;
    }

    public void Hide(bool forced)
    {
        if (!_showing || _forced && !forced)
            return;
        _showing = _forced = false;
        _hintsFadeGroup.SetActive(false);
    }

    public override void UpdateComponent(Character? target, bool immediately)
    {
        if (!target.Exists() || LocalSettings.Instance.IsSpectator)
            return;
        if (BattleManager.IsTutorial)
        {
            UIManager screens = UIManager.Instance;
            if (screens.ShouldBeVisible(HudElement.CameraStickHints | HudElement.TutorialCameraHints))
                Show(true);
            else if (_forced)
                Hide(true);
            // Without this return, the driving rules below would go on running during a forced
            // showing.
            if (_forced)
                return;
        }
        bool isDriving = BattleManager.Instance.IsLocalPlayerAlive && IsDriving(target);
        if (_showing)
        {
            if (!isDriving || Clock.Now > _endShowTime)
                Hide(false);
            return;
        }
        if (isDriving && !_showedOnce && !LocalSettings.Instance.AlternativeCarControls)
        {
            _showedOnce = true;
            Show(false);
        }
        // Can only clear the flag, never set it.
        _showedOnce &= isDriving;
    }

    /// <summary>
    /// Passengers don't count: the seat's type has to be a driver's seat.
    /// </summary>
    private static bool IsDriving(Character target) =>
        target.IsInsideVehicle()
        && target.CurrentControllable is { } seat
        && GameplayConfig.Instance.IsControllableDriverSeat(seat.Type);
}

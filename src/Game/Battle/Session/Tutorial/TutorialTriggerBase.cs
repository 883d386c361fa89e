/*
 * Runs a list of steps as a coroutine when a subclass detects its condition and calls Execute. The
 * run first waits until the battle screen is open and the game has started, then raises the
 * level's own actions, and then takes the steps in order, each after its delay. A dictionary maps
 * the type of a step to the handler that carries it out. Handlers act on the HUD, on objects in
 * the level or on the analytics services, and the finishing step sets the state that lets
 * TutorialGameLogic end the battle.
 */
using Game.UI2;

namespace Game;

/// <summary>Base class for tutorial events that run a list of steps.</summary>
public abstract class TutorialTriggerBase : Component
{
    /// <summary>Seconds between two searches for the HUD.</summary>
    private const float ScreenWait = 0.1f;

    [Authored]
    protected bool _oneShot = true;

    [Authored]
    private List<Impact> _impacts = [];

    /// <summary>Actions configured in the level, invoked with the first step.</summary>
    [Authored]
    private Signal _onFire = new();

    /// <summary>
    /// Set when a run begins, not when its last step is done. Subclasses read it to skip their
    /// checks.
    /// </summary>
    protected bool _fired;

    private readonly Dictionary<Impact.Type, Action<Impact>> _handlers;

    /// <summary>
    /// Shared by all triggers and looked up again when the old screen no longer exists. Handlers
    /// use it without a null check, which holds only because DelayedExecute waits for FindHud
    /// first.
    /// </summary>
    private static HUDScreen? _hud;

    private static UIManager Screens => UIManager.Instance;

    protected TutorialTriggerBase() =>
        _handlers = new()
        {
            [Impact.Type.ShowMessage] = HandleShowMessage,
            [Impact.Type.ClearMessage] = HandleClearMessage,
            [Impact.Type.ToggleUI] = HandleToggleUI,
            [Impact.Type.RestrictUI] = HandleRestrictUI,
            [Impact.Type.RocketLauncher] = HandleRocketLauncher,
            [Impact.Type.Explode] = HandleExplode,
            [Impact.Type.Kill] = HandleKill,
            [Impact.Type.ToggleObject] = HandleToggleObject,
            [Impact.Type.AppMetricaEvent] = HandleAppMetricaEvent,
            [Impact.Type.DisableMovement] = HandleDisableMovement,
            [Impact.Type.FinishTutorial] = HandleFinishTutorial,
        };

    /// <param name="impacts">The steps to run; null for the trigger's own.</param>
    public void Execute(List<Impact>? impacts = null)
    {
        // Some triggers call this every frame, so don't start a coroutine after a one-shot trigger has fired.
        if (!_oneShot || !_fired)
            Run(DelayedExecute(impacts ?? _impacts));
    }

    private IEnumerator<Wait> DelayedExecute(List<Impact> impacts)
    {
        // Checked again because the flag is set in this coroutine and not by Execute.
        if (_oneShot && _fired)
            yield break;
        _fired = true;
        // A trigger may fire before the battle has started; it already counts as fired then, and
        // its steps wait here.
        while (!FindHud() || !BattleManager.Instance.IsGameStarted)
            yield return Wait.Seconds(ScreenWait);
        // Raised ahead of the first step's delay, so these actions don't wait for it.
        _onFire.Raise();
        foreach (Impact impact in impacts)
        {
            // Delays add up: without a pause, steps with delays of 2, 0 and 3 seconds run 2, 2 and
            // 5 seconds after the start. A real-time delay also skips the wait for the HUD
            // restriction below, so such a step can run while the game is paused. A step without
            // delay follows the previous one at once, even if that one paused the game.
            if (impact is { Delay: > 0, IgnoreTimeScale: true })
                yield return Wait.RealSeconds(impact.Delay);
            else if (impact.Delay > 0)
            {
                yield return Wait.Seconds(impact.Delay);
                // The previous step may have paused the game in a frame that was longer than the delay.
                yield return Wait.Until(static () => !Screens.IsHudRestricted);
            }
            if (!_handlers.TryGetValue(impact.ImpactType, out Action<Impact>? handler))
                throw new InvalidOperationException($"Unknown tutorial step type: {impact.ImpactType}");
            handler(impact);
        }
    }

    /// <summary>Whether the battle screen is open. Opening it hides all messages.</summary>
    private static bool FindHud() =>
        (_hud.OrNull() ?? (_hud = GameUI.GetScreenByType<HUDScreen>())) is { isScreenEnabled: true };

    /// <summary>
    /// An empty text is passed on as it is, without a lookup.
    /// </summary>
    public void HandleShowMessage(Impact impact) =>
        _hud!.ShowGameModeNotification(
            impact.MessageToShow == "" ? "" : TextsManager.GetText(impact.MessageToShow),
            impact.HudMessageType,
            impact.HideOtherMessages
        );

    public void HandleClearMessage(Impact impact) => _hud!.HideGameModeMessages();

    public void HandleToggleUI(Impact impact)
    {
        Screens.ShowIndicator = impact.ShowIndicator;
        // Enabling and disabling leave the other bits alone. With a mask of 0110 and elements
        // 0011, replacing gives 0011, enabling 0111 and disabling 0100.
        Screens.TutorialHudMask = impact.ToggleBehaviour switch
        {
            Impact.ToggleUiBehaviour.ReplaceMaskValues => impact.HudElements,
            Impact.ToggleUiBehaviour.EnableOnlySelected => Screens.TutorialHudMask | impact.HudElements,
            Impact.ToggleUiBehaviour.DisableOnlySelected => Screens.TutorialHudMask & ~impact.HudElements,
            _ => Screens.TutorialHudMask,
        };
    }

    /// <summary>
    /// TutorialGameLogic stops the clock while the HUD is restricted, so a following step with a
    /// game-time delay waits until the restriction ends.
    /// </summary>
    public void HandleRestrictUI(Impact impact) => Screens.TutorialRestrictedHud = impact.RestrictedHud;

    public void HandleRocketLauncher(Impact impact) =>
        impact
            .CosmeticRocketsLauncher.OrNull()
            ?.Play(impact.TargetsOverride.Length > 0 ? impact.TargetsOverride : null);

    public void HandleExplode(Impact impact)
    {
        if (!impact.Explodable.Exists())
            return;
        SceneObject place = impact.Explodable.Object;
        impact.Explodable.Explode(
            place.Position,
            place.Rotation,
            impact.ImpactDealer.OrNull() ?? BattleManager.Instance.LocalCharacter
        );
    }

    public void HandleKill(Impact impact) => impact.Health.OrNull()?.SetValue(0, ImpactDealer.empty);

    public void HandleToggleObject(Impact impact)
    {
        if (impact.ToggleObject.Exists())
            impact.ToggleObject.IsActive = impact.ToggleObjectEnable;
    }

    public void HandleAppMetricaEvent(Impact impact)
    {
        AppMetricaManager.Instance.AddTutorialMetric(impact.AppMetricaEvent);
        DevToDevManager.Instance.AddTutorialMetric(impact.AppMetricaEvent);
    }

    public void HandleDisableMovement(Impact impact) =>
        impact.VehicleController.OrNull()?.DisableMovementForDuration(impact.DisableMovementDuration);

    public void HandleFinishTutorial(Impact impact)
    {
        // Must come before the account is marked as finished, so that the time is recorded on the
        // first pass and not on a replay.
        if (!Account.Instance.IsTutorialScenePassed)
            TutorialTimeHistory.RecordTime("TutorialFinishTime");
        Account.Instance.SetTutorialSceneFinished(() => { }, () => { });
        TutorialGameLogic.ClearHud(Screens);
        BattleManager.Instance.TutorialState = TutorialState.Finish;
        AnalyticsManager.Instance.FirstTimeTutorialFinished();
    }

    /// <summary>The local player's character if the collider belongs to it, otherwise null.</summary>
    protected static Character? FindLocalCharacter(Collider other) =>
        other.Body.OrNull()?.Object.Get<Character>() is { battleLogic.isLocal: true } player ? player : null;
}

/*
 * Finds out how many copies of an object a scene can take. OnWake switches the AI off, sets the
 * health of the listed objects to 0 and starts the coroutine, which clones the template until the
 * meter reports too low a rate. The AI state is global, so OnDestroyed switches it back.
 */
using Game.AI;

namespace Game;

/// <summary>Adds copies of an object until the frame rate drops, and shows their number.</summary>
public sealed class StressTest : Component
{
    /// <summary>Destroyed before the test starts.</summary>
    [Authored]
    private Health[] _toDestroy = [];

    [Authored]
    private SceneObject _template = null!;

    [Authored]
    private float _fpsThreshold = 30;

    /// <summary>Seconds before the first copy.</summary>
    [Authored]
    private float _start = 2;

    /// <summary>Seconds between two copies.</summary>
    [Authored]
    private float _delay = 0.5f;

    private int _count;
    private HudFpsMeter _meter = null!;
    /// <summary>
    /// True only if this test switched the AI off and therefore has to restore it.
    /// </summary>
    private bool _wereBotsActive;

    protected override void OnWake()
    {
        _wereBotsActive = !DefaultBehaviour.IsAiDisabled;
        if (_wereBotsActive)
            DefaultBehaviour.ToggleDisableAI();
        foreach (Health health in _toDestroy)
            health.SetValue(0, ImpactDealer.empty);
        _meter = Object.Get<HudFpsMeter>() ?? Object.Add<HudFpsMeter>();
        Run(Spawn());
    }

    protected override void OnDestroyed()
    {
        // The call toggles, so the state is checked again: if the AI has been enabled meanwhile,
        // another toggle would disable it.
        if (_wereBotsActive && DefaultBehaviour.IsAiDisabled)
            DefaultBehaviour.ToggleDisableAI();
    }

    private IEnumerator<Wait> Spawn()
    {
        yield return Wait.Seconds(_start);
        // The rate is tested before each delay, so with the default times the first copy appears
        // after about 2.5 seconds. Once the rate is too low, the coroutine ends and does not
        // resume.
        while (_meter.FPS >= _fpsThreshold)
        {
            yield return Wait.Seconds(_delay);
            SceneObject copy = _template.Clone(Object);
            copy.LocalScale = new(RandomUtils.Next(0.8f, 1.2f));
            copy.IsActive = true;
            _count++;
        }
    }

    protected override void OnOverlay()
    {
        if (!UIManager.EnableDebugUI)
            return;
        Overlay.LabelStyle = new() { Size = 30 };
        Overlay.Label(new(10, 10, 300, 40), _count.ToString());
    }
}

using KNet;

namespace Game;

/// <summary>Something of the level that happens at a time of the battle, on the side that decides.</summary>
public abstract class TimedProp : Component
{
    /// <summary>Seconds of battle time.</summary>
    [Authored]
    protected float _startTime = 25;

    /// <summary>Its time has come.</summary>
    private bool _enabled;

    /// <summary>The battle runs and this side decides.</summary>
    protected static bool IsBattleOn =>
        !NetworkEnviroment.IsClient && BattleManager.Instance is { IsGameStarted: true };

    protected static bool IsPast(float seconds) => seconds * 1000 < NetworkEnviroment.TimeManager.CurrentTime;

    protected override void OnStep()
    {
        if (!IsBattleOn)
            return;
        if (!_enabled && IsPast(_startTime))
        {
            _enabled = true;
            Begin();
        }
        if (_enabled)
            GoOn();
    }

    protected abstract void Begin();

    /// <summary>Each step from then on.</summary>
    protected virtual void GoOn() { }
}

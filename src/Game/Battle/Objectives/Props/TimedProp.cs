using KNet;

namespace Game;

/// <summary>A level object that does something at a set battle time, on the server or offline.</summary>
public abstract class TimedProp : Component
{
    /// <summary>Battle time in seconds.</summary>
    [Authored]
    protected float _startTime = 25;

    /// <summary>The start time has passed.</summary>
    private bool _enabled;

    /// <summary>The battle is running, and this process is the server or offline.</summary>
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
            OnActiveStep();
    }

    protected abstract void Begin();

    /// <summary>Called in each step after the start time.</summary>
    protected virtual void OnActiveStep() { }
}

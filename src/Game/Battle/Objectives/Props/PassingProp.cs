using KNet;

namespace Game;

/// <summary>Crosses the level again and again, and is heard each time it sets out.</summary>
public abstract class PassingProp : Component
{
    /// <summary>Seconds until the first time, and from each to the next.</summary>
    [Authored]
    protected float _startTime = 12;

    [Authored]
    private AudioClipPlayer? _audioPlayer;

    /// <summary>Lets clients hear it.</summary>
    [Authored]
    private TriggerEmptyComponent? _trigger;

    private float _movementTimer;

    /// <summary>Seconds of battle time.</summary>
    protected float CurrentStartTime { get; private set; }
    protected bool IsGoing { get; private set; }

    /// <summary>Seconds of the present leg.</summary>
    protected float MoveTime { get; set; }

    protected override void OnWake()
    {
        CurrentStartTime = _startTime;
        if (NetworkEnviroment.IsClient && _trigger.Exists())
            _trigger.OnTrigger += _ => _audioPlayer.OrNull()?.Play();
    }

    protected override void OnStep()
    {
        if (NetworkEnviroment.IsClient || BattleManager.Instance is not { IsGameStarted: true })
            return;
        if (!IsGoing)
        {
            if (CurrentStartTime * 1000 >= NetworkEnviroment.TimeManager.CurrentTime)
                return;
            if (NetworkEnviroment.IsServer)
                _trigger.OrNull()?.Trigger();
            else
                _audioPlayer.OrNull()?.Play();
            IsGoing = true;
            SetOut();
        }
        else if (_movementTimer < MoveTime)
        {
            _movementTimer = Math.Clamp(_movementTimer + Clock.Step, 0, MoveTime);
            Move(_movementTimer / MoveTime);
        }
        else
        {
            _movementTimer = 0;
            if (StartNextLeg())
                return;
            IsGoing = false;
            CurrentStartTime += _startTime;
        }
    }

    protected abstract void SetOut();

    /// <param name="t">Share of the leg.</param>
    protected abstract void Move(float t);

    /// <summary>False at the end of the way.</summary>
    protected virtual bool StartNextLeg() => false;
}

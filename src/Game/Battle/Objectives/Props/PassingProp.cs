using KNet;

namespace Game;

/// <summary>An object that crosses the level repeatedly and plays a sound each time it starts.</summary>
public abstract class PassingProp : Component
{
    /// <summary>Seconds until the first start, and between starts.</summary>
    [Authored]
    protected float _startTime = 12;

    [Authored]
    private AudioClipPlayer? _audioPlayer;

    /// <summary>Triggers the sound on clients.</summary>
    [Authored]
    private TriggerEmptyComponent? _trigger;

    private float _movementTimer;

    /// <summary>Battle time in seconds.</summary>
    protected float CurrentStartTime { get; private set; }
    protected bool IsGoing { get; private set; }

    /// <summary>Seconds since the start of the current section.</summary>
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

    /// <param name="t">Progress of the section, from 0 to 1.</param>
    protected abstract void Move(float t);

    /// <summary>Returns false at the end of the path.</summary>
    protected virtual bool StartNextLeg() => false;
}

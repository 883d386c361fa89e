using KNet;

namespace Game;

/// <summary>A train that crosses the level without braking. A signal warns of it.</summary>
public sealed class TrainLogic : PassingProp
{
    private static readonly int IsOn = Animator.Id("isOn");

    /// <summary>Duration of one run in seconds.</summary>
    [Authored]
    private float _moveTime = 11;

    // Relative to the parent.
    [Authored]
    private Vector3 _startPosition;

    [Authored]
    private Vector3 _finalPosition;

    [Authored]
    private Body _train = null!;

    [Authored]
    private Animator? _semaphoreAnimator;

    /// <summary>Seconds relative to the start of the next run. Negative values warn before the train starts.</summary>
    [Authored]
    private float _semaphoreStartTime = 12;

    [Authored]
    private float _semaphoreLifeTime = 11;

    private bool _isSemaphore;
    private float _currentSemaphoreStartTime;

    protected override void OnWake()
    {
        base.OnWake();
        MoveTime = _moveTime;
    }

    protected override void SetOut()
    {
        _train.Object.LocalPosition = _startPosition;
        _train.Object.Get<SyncTransformComponent>()?.Teleport();
    }

    protected override void Move(float t) =>
        _train.Object.LocalPosition = Vector3.Lerp(_startPosition, _finalPosition, t);

    protected override void OnStep()
    {
        base.OnStep();
        if (
            !_semaphoreAnimator.Exists()
            || NetworkEnviroment.IsClient
            || BattleManager.Instance is not { IsGameStarted: true }
        )
            return;
        float now = NetworkEnviroment.TimeManager.CurrentTime / 1000f;
        if (IsGoing || _isSemaphore)
        {
            if (now > _currentSemaphoreStartTime + _semaphoreLifeTime)
                Switch(false);
        }
        else if (CurrentStartTime + _semaphoreStartTime < now)
        {
            Switch(true);
            _currentSemaphoreStartTime = now;
        }
    }

    private void Switch(bool on)
    {
        _isSemaphore = on;
        _semaphoreAnimator!.Set(IsOn, on);
    }
}

using KNet;

namespace Game;

/// <summary>Starts a helicopter's animation when the battle starts.</summary>
public sealed class HelicopterAnimator : FastBehaviour
{
    /// <summary>Battle time in seconds.</summary>
    [Authored]
    private float _activationTime = 0.1f;

    private Animator? _animator;

    protected override void OnStart()
    {
        base.OnStart();
        _animator = Object.Get<Animator>();
        if (NetworkEnviroment.IsClient || _animator == null)
            return;
        _animator.RunsInSteps = NetworkEnviroment.IsServer;
        AddEvent(EventType.OnFixedUpdate);
    }

    protected internal override void OnFixedUpdateEvent()
    {
        if (
            !BattleManager.Instance.IsGameStarted
            || NetworkEnviroment.TimeManager.CurrentTime <= _activationTime
        )
            return;
        _animator!.IsEnabled = true;
        IsEnabled = false;
    }
}

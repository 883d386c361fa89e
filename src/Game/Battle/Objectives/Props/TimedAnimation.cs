using KNet;

namespace Game;

/// <summary>Plays an animation state at a set time. Clients follow the replicated state.</summary>
public abstract class TimedAnimation : TimedProp
{
    [Authored]
    protected Animator? _animator;

    [Authored]
    private string _animationName = "";

    protected override void OnWake()
    {
        if (NetworkEnviroment.IsClient && _animator.Exists())
            _animator.IsEnabled = false;
    }

    protected override void Begin() => _animator.OrNull()?.Play(_animationName);
}

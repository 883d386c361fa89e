namespace Utils;

/// <summary>Forwards the animator's root motion event to another component.</summary>
public sealed class OnAnimatorMoveEvent : Component
{
    public Action? callback;

    protected override void OnRootMotion() => callback?.Invoke();
}

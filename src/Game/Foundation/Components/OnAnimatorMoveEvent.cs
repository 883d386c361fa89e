namespace Utils;

/// <summary>Passes the animator's root motion on to the component that asked for it.</summary>
public sealed class OnAnimatorMoveEvent : Component
{
    public Action? callback;

    protected override void OnRootMotion() => callback?.Invoke();
}

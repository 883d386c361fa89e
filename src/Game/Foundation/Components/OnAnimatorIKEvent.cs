namespace Utils;

/// <summary>Forwards the animator's inverse kinematics event to another component.</summary>
public sealed class OnAnimatorIKEvent : Component
{
    public Action<int>? callback;

    protected override void OnHands(int layer) => callback?.Invoke(layer);
}

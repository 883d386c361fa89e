namespace Utils;

/// <summary>Passes the animator's pass for the hands on to the component that asked for it.</summary>
public sealed class OnAnimatorIKEvent : Component
{
    public Action<int>? callback;

    protected override void OnHands(int layer) => callback?.Invoke(layer);
}

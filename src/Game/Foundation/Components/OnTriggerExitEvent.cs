namespace Utils;

/// <summary>Forwards a collider that leaves the trigger to another component.</summary>
public sealed class OnTriggerExitEvent : Component
{
    public Action<Collider>? callback;

    protected override void OnTriggerExit(Collider other) => callback?.Invoke(other);
}

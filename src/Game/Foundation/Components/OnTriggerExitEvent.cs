namespace Utils;

/// <summary>Passes a collider that left the trigger on to the component that asked for it.</summary>
public sealed class OnTriggerExitEvent : Component
{
    public Action<Collider>? callback;

    protected override void OnTriggerExit(Collider other) => callback?.Invoke(other);
}

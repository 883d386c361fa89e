namespace Utils;

/// <summary>Passes a collider that entered the trigger on to the component that asked for it.</summary>
public sealed class OnTriggerEnterEvent : Component
{
    public Action<Collider>? callback;

    protected override void OnTriggerEnter(Collider other)
    {
        if (callback == null)
            Logger.LogWarning($"[OnTriggerEnterEvent] Callback on {Object.Name} is null!");
        else
            callback(other);
    }
}

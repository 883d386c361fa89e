namespace Utils;

/// <summary>Forwards a collider that enters the trigger to another component.</summary>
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

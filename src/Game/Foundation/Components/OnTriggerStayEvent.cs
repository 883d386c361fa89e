namespace Utils;

/// <summary>Forwards a collider that stays in the trigger to another component.</summary>
public sealed class OnTriggerStayEvent : Component
{
    public Action<Collider>? callback;

    protected override void OnTriggerStay(Collider other) => callback?.Invoke(other);
}

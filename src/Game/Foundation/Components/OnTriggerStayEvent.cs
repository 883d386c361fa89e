namespace Utils;

/// <summary>Passes a collider that stays in the trigger on to the component that asked for it.</summary>
public sealed class OnTriggerStayEvent : Component
{
    public Action<Collider>? callback;

    protected override void OnTriggerStay(Collider other) => callback?.Invoke(other);
}

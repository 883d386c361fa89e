namespace Utils;

/// <summary>Passes a lasting contact on to the component that asked for it.</summary>
public sealed class OnCollisionStayEvent : Component
{
    public Action<Contact>? callback;

    protected override void OnContactStay(Contact contact) => callback?.Invoke(contact);
}

namespace Utils;

/// <summary>Passes the beginning of a contact on to the component that asked for it.</summary>
public sealed class OnCollisionEnterEvent : Component
{
    public Action<Contact>? callback;

    protected override void OnContactBegin(Contact contact) => callback?.Invoke(contact);
}

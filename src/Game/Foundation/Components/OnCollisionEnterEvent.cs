namespace Utils;

/// <summary>Forwards the start of a collision to another component.</summary>
public sealed class OnCollisionEnterEvent : Component
{
    public Action<Contact>? callback;

    protected override void OnContactBegin(Contact contact) => callback?.Invoke(contact);
}

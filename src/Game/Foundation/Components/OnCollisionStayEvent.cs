namespace Utils;

/// <summary>Forwards an ongoing collision to another component.</summary>
public sealed class OnCollisionStayEvent : Component
{
    public Action<Contact>? callback;

    protected override void OnContactStay(Contact contact) => callback?.Invoke(contact);
}

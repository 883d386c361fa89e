namespace Game.Meta;

/// <summary>The connection to the account's server.</summary>
[Pending("the connection itself")]
public sealed partial class ServerConnection : SingletonCrossScene<ServerConnection>
{
    public event Action<Event>? OnEvent
    {
        add { }
        remove { }
    }

    public bool IsAuthed => false;

    /// <summary>Refuses requests until the next login.</summary>
    public bool IsUseless => true;

    public void Connect(int connectionId, string address) { }

    public void SocialAuth() { }
}

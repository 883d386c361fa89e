namespace Game;

/// <summary>What one team defends.</summary>
public sealed class BunkerObject : FastBehaviour
{
    [Authored]
    private TeamId _team;

    public TeamId Team => _team;

    [Pending("its health is gone")]
    public bool IsDestroyed => false;

    [Pending("what it has lost since the start")]
    public int GetDamageReceived() => 0;
}

namespace KNet;

/// <summary>Authenticates a player by his id and his secret session id.</summary>
public sealed class PlayerAuthMessage() : AbstractMessage(MessageType.PlayerAuth)
{
    public string playerId = "";
    public string playerSessionId = "";
    public readonly BinaryStream playerData = new(new byte[1024]);

    public override void List(Fields f)
    {
        f.String(ref playerId, 128);
        f.String(ref playerSessionId, 256);
        f.Nested(playerData);
    }
}

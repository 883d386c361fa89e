namespace KNet;

/// <summary>Starts the world synchronization of a client. Contains the game's own data, such as the level.</summary>
public sealed class SyncWorldStateMessage() : AbstractMessage(MessageType.SyncWorldState)
{
    public int objectsCountToSpawn;
    public readonly BinaryStream worldData = new(new byte[1024]);

    public override void List(Fields f)
    {
        f.Bits(ref objectsCountToSpawn, NetworkEnviroment.Settings.MaxSpawnablesCountBitsNumber);
        f.Nested(worldData);
    }
}

namespace KNet;

/// <summary>Asks a client to load the battle. Contains the game's description of it.</summary>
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

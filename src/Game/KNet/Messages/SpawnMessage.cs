namespace KNet;

/// <summary>Makes a client create an object from a template.</summary>
public sealed class SpawnMessage() : AbstractMessage(MessageType.Spawn)
{
    public int templateId;

    /// <summary>Whether the object belongs to the player who receives the message.</summary>
    public bool isLocalAutority;
    public readonly BinaryStream spawnData = new(new byte[150]);

    public override void List(Fields f)
    {
        f.Bits(ref templateId, NetworkEnviroment.Settings.MaxTemplateIdBitsNumber);
        f.Bool(ref isLocalAutority);
        f.Nested(spawnData);
    }
}

namespace KNet;

/// <summary>An object that a client makes from a template.</summary>
public sealed class SpawnMessage() : AbstractMessage(MessageType.Spawn)
{
    public int templateId;

    /// <summary>It belongs to the receiving player.</summary>
    public bool isLocalAutority;
    public readonly BinaryStream spawnData = new(new byte[150]);

    public override void List(Fields f)
    {
        f.Bits(ref templateId, NetworkEnviroment.Settings.MaxTemplateIdBitsNumber);
        f.Bool(ref isLocalAutority);
        f.Nested(spawnData);
    }
}

namespace KNet;

/// <summary>An object with its own binary format.</summary>
public interface ISerializable
{
    /// <summary>Returns whether everything fit into the stream.</summary>
    bool Serialize(BinaryStream stream);

    void Deserialize(BinaryStream stream);
}

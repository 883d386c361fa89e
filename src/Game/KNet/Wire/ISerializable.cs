namespace KNet;

/// <summary>An object that writes itself into a stream and reads the same layout back.</summary>
public interface ISerializable
{
    /// <summary>Returns whether everything fitted into the stream.</summary>
    bool Serialize(BinaryStream stream);

    void Deserialize(BinaryStream stream);
}

namespace KNet;

/// <summary>
/// A serializable record. It lists its fields once; serializing, deserializing, comparing, copying and describing it
/// are all derived from that list.
/// </summary>
public interface IRecord
{
    void List(Fields f);
}

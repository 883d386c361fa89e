namespace KNet;

/// <summary>
/// Data that can be sent over the network. It lists its fields in the order in which they are sent. <see
/// cref="Records"/> uses this list to write, read, compare, copy and describe the data.
/// </summary>
public interface IRecord
{
    void List(Fields f);
}

namespace KNet;

/// <summary>
/// A record that travels. It lists its fields once, in wire order; writing, reading, comparing,
/// copying and naming follow from that list.
/// </summary>
public interface IRecord
{
    void List(Fields f);
}

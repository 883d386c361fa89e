namespace Game.Meta;

/// <summary>
/// A record in messages of the meta server. It lists its fields once, in their serialized order, for both reading and
/// writing.
/// </summary>
public interface IWired
{
    void List(Wire w);
}

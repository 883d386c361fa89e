namespace Game.Meta;

/// <summary>Response of the meta server, without the request id in front of it.</summary>
public abstract class AbstractResponse : IWired
{
    public abstract void List(Wire w);
}

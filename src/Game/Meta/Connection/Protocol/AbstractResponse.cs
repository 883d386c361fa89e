namespace Game.Meta;

/// <summary>What the meta server answers, after the id of the request.</summary>
public abstract class AbstractResponse : IWired
{
    public abstract void List(Wire w);
}

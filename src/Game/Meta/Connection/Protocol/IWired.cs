namespace Game.Meta;

/// <summary>Something that meta messages carry. Its fields are listed once, in the order in which they travel.</summary>
public interface IWired
{
    void List(Wire w);
}

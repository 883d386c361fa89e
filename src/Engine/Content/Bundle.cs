namespace Engine;

/// <summary>A folder of content that is used as a whole. What was taken from it lives on after it is closed.</summary>
public sealed class Bundle
{
    internal Bundle(string name)
    {
        Name = name;
    }

    public string Name { get; }

    [Pending("reads an asset of this folder")]
    public T Get<T>(string name)
        where T : class => default!;

    [Pending("gives up one use")]
    public void Close() { }
}

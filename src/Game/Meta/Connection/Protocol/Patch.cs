namespace Game.Meta;

/// <summary>A patch of the game data or the texts.</summary>
public sealed class Patch : IWired
{
    public string sha1 = "";
    public byte[] data = [];

    public void List(Wire w)
    {
        w.Str(ref sha1);
        w.Bytes(ref data);
    }
}

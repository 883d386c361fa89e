/*
 * Names a sale and gives its remaining time in seconds.
 */
namespace Game.Meta;

public sealed class Sale : IWired
{
    public string id = "";
    public uint remainingSeconds;

    public void List(Wire w)
    {
        w.Str(ref id);
        w.U32(ref remainingSeconds);
    }
}

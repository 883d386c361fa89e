namespace Game.Meta;

/// <summary>Remaining time of the timed event, its sale and its shop.</summary>
public sealed class Event : IWired
{
    public uint remainingSeconds;
    public uint remainingCurrencySaleSeconds;
    public uint remainingShopSeconds;

    public void List(Wire w)
    {
        w.U32(ref remainingSeconds);
        w.U32(ref remainingCurrencySaleSeconds);
        w.U32(ref remainingShopSeconds);
    }
}

namespace Game.Meta;

/// <summary>Who paid an old price gets the new catalogue.</summary>
public sealed class PriceResponse<TResult> : ResultResponse<TResult>
    where TResult : struct, Enum
{
    public Patch? patch;

    public override void List(Wire w)
    {
        base.List(w);
        if (
            result
            is not (BuyResultType.PriceChanged or UnlockShardedItemLevelResultType.RequiredShardsChanged)
        )
            return;
        patch ??= new();
        w.Record(ref patch);
    }
}

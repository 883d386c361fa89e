namespace Game.Meta;

/// <summary>If the price in the request was outdated, the response contains the current catalogue.</summary>
public class PriceResponse<TResult> : ResultResponse<TResult>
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

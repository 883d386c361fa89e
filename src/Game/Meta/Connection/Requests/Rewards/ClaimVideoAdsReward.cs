namespace Game.Meta;

public sealed class ClaimVideoAdsReward()
    : AbstractRequest<ClaimVideoAdsReward.Response>(RequestType.ClaimVideoAdsReward)
{
    public sealed class Response : AccountResponse
    {
        public MatchDoneEvent.RouletteResult[] rouletteResults = [];

        public override void List(Wire w)
        {
            base.List(w);
            w.Records(ref rouletteResults);
            if (w.Reads)
                MatchDoneEvent.LogRoulette(rouletteResults);
        }
    }
}

namespace Game.Meta;

public sealed class GetLostMatchResultRequest()
    : AbstractRequest<GetLostMatchResultRequest.Response>(RequestType.GetLostMatchResult)
{
    public sealed class Response : AbstractResponse
    {
        /// <summary>0 if there is no result.</summary>
        public int ageOfResult;
        public MatchDoneEvent? matchResultData;
        public int hasAccount;
        public Account newAccount = new();
        public int newSoft;
        public int newExp;

        public override void List(Wire w)
        {
            w.U32(ref ageOfResult);
            w.U32(ref hasAccount);
            w.U32(ref newExp);
            w.U32(ref newSoft);
            if (ageOfResult != 0)
            {
                matchResultData ??= new();
                w.Record(ref matchResultData);
            }
            if (hasAccount != 1)
                return;
            if (w.Reads)
                matchResultData?.FitToLocalPlayer(newExp, newSoft);
            w.Record(ref newAccount);
            if (w.Reads && matchResultData != null)
                matchResultData.non_preminum_reward_account = matchResultData.premium_reward_account =
                    newAccount;
        }
    }
}

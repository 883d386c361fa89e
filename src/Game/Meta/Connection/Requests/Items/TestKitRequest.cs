namespace Game.Meta;

public sealed class TestKitRequest() : AbstractRequest<TestKitRequest.Response>(RequestType.TestKit)
{
    public sealed class Response : AbstractResponse
    {
        public KitItemsListData.Reward[] rewardsRaw = [];
        public KitItemsListData.Reward[] rewards = [];

        public override void List(Wire w)
        {
            w.Rewards(ref rewardsRaw);
            rewards = RewardsList.PostProcessRewards(rewardsRaw);
        }
    }

    public KitId kitId;

    public override void List(Wire w) => w.Id(ref kitId);
}

namespace Game.Meta;

public sealed class VideoAdItemNotificationEvent()
    : VideoAdEvent<VideoAdItemNotificationEvent.Status>(EventType.VideoAdItemNotification)
{
    public enum Status
    {
        Ok,
        KitNotFound,
        RewardListIsEmpty,
    }

    public string id = "";
    public int kitId;
    public KitItemsListData.Reward[] rewards = [];

    public override void List(Wire w)
    {
        ListStatus(w);
        w.Str(ref id);
        w.U32(ref kitId);
        w.Record(ref account);
        w.ShownRewards(ref rewards);
    }
}

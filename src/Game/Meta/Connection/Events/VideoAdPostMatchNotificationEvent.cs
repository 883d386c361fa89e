namespace Game.Meta;

public sealed class VideoAdPostMatchNotificationEvent()
    : VideoAdEvent<VideoAdPostMatchNotificationEvent.Status>(EventType.VideoAdPostMatchNotification)
{
    public enum Status
    {
        Ok,
        PostMatchRewardAlreadyApplied,
    }
}

namespace Game.Meta;

public sealed class VideoAdReplaceQuestNotificationEvent()
    : VideoAdEvent<VideoAdReplaceQuestNotificationEvent.Status>(EventType.VideoAdQuestReplacedNotification)
{
    public enum Status
    {
        Ok,
    }
}

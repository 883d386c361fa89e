namespace Game.Meta;

public sealed class VideoAdAddQuestNotificationEvent()
    : VideoAdEvent<VideoAdAddQuestNotificationEvent.Status>(EventType.VideoAdQuestAddedNotification)
{
    public enum Status
    {
        Ok,
        ErrorQuestCannotBeAdded,
        ErrorIncorrectData,
    }
}

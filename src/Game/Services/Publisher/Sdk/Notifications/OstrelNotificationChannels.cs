using Ostrel.Android;

namespace Ostrel;

/// <summary>
/// Notification channels, shared by the notification center and the older manager. Only Android has them.
/// </summary>
public abstract class OstrelNotificationChannels
{
    private protected virtual NativePushes? Pushes => null;

    public void createNotificationChannel(OstrelNotificationChannel channel) => Pushes?.Create(channel);

    public void createNotificationChannelGroup(OstrelNotificationChannelGroup group) => Pushes?.Create(group);

    public List<OstrelNotificationChannel> getNotificationChannels() => Pushes?.Channels() ?? [];

    public List<OstrelNotificationChannelGroup> getNotificationChannelGroups() =>
        Pushes?.ChannelGroups() ?? [];

    public void deleteNotificationChannel(string channelId) => Pushes?.DeleteChannel(channelId);

    public void deleteNotificationChannelGroup(string groupId) => Pushes?.DeleteChannelGroup(groupId);
}

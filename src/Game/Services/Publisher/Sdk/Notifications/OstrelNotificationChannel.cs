namespace Ostrel;

/// <summary>A kind of notification that a player can switch off by itself.</summary>
public sealed class OstrelNotificationChannel
{
    public enum ChannelImportance
    {
        NONE,
        MIN,
        LOW,
        DEFAULT,
        HIGH,
        MAX,
    }

    public string? Id;
    public string? Group;
    public string? Name;
    public string? Description;
    public string? Sound;
    public bool ShowLights;
    public bool ShouldVibrate;
    public ChannelImportance Importance = ChannelImportance.DEFAULT;
}

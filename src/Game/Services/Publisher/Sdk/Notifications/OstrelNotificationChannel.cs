namespace Ostrel;

/// <summary>A category of notifications that the player can disable separately.</summary>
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

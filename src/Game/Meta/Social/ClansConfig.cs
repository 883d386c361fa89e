namespace Game;

public sealed partial class ClansConfig : ConfigSingleton<ClansConfig>
{
    /// <summary>The longest tag.</summary>
    public int clanTagCharsLimit;
    public int chatHistoryMessagesCount;
    public float clubPassClanMissionRewardMult;

    /// <summary>Seconds, as the next two.</summary>
    public int clanUpdateInterval;
    public int clanMissionsUpdateInterval;
    public int clanMissionsUpdateTimeout;
}

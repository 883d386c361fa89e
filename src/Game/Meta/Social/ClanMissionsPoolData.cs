namespace Game;

/// <summary>The missions of a slot. Clans open one slot after the other.</summary>
public sealed class ClanMissionsPoolData
{
    public ClanMissionPoolType type;

    /// <summary>Of the slot, in clan currency.</summary>
    public int price;
    public ClanMissionData[] clanMissions = [];

    public string? GetName() => type.GetName();
}

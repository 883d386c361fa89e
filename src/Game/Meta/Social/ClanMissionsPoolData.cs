namespace Game;

/// <summary>The missions of a slot. Clans unlock the slots one after another.</summary>
public sealed class ClanMissionsPoolData
{
    public ClanMissionPoolType type;

    /// <summary>Price of the slot in clan currency.</summary>
    public int price;
    public ClanMissionData[] clanMissions = [];

    public string? GetName() => type.GetName();
}

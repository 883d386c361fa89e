namespace Game;

public sealed partial class ClanMissionsPoolData
{
    public ClanMissionData[] missions = [];
}

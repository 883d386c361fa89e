namespace Game;

public sealed partial class ClanMissionData
{
    public ClanMissionId id;
    public float levelBonusPowFactor;
    public int clanReward;
    public int hardCurrencyPersonalRewardValue;
    public int softCurrencyPersonalRewardValue;
    public OVMListId ovmListId;
}

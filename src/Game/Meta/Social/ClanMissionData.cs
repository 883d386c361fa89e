namespace Game;

/// <summary>A clan mission, to which members send their heroes.</summary>
public sealed class ClanMissionData
{
    public enum PersonalRewardType
    {
        SoftCurrency,
        HardCurrency,
    }

    public ClanMissionId id;

    /// <summary>Text key.</summary>
    public string name = "";
    public Sprite? icon;
    public int progressPointsToComplete;

    /// <summary>Points added by the weakest hero at the first level.</summary>
    public int minProgressPointsValue { get; private set; }

    /// <summary>Points added by the strongest hero at the maximum level.</summary>
    public int maxProgressPointsValue { get; private set; }

    /// <summary>Factor by which each hero level multiplies the points.</summary>
    public float levelBonusPowFactor = 1.0844f;
    public int clanReward;
    public PersonalRewardType rewardType;
    public int hardCurrencyPersonalRewardValue;
    public int softCurrencyPersonalRewardValue;

    /// <summary>Effectiveness of each hero in this mission.</summary>
    public OVMListId ovmListId;

    public float GetHeroOVM(HeroId hero)
    {
        foreach (OVMListData.OVM ovm in QuestsConfig.Instance.GetOVMListData(ovmListId)?.ovms ?? [])
            if (ovm.heroId == hero)
                return ovm.value;
        return 1;
    }

    /// <summary>Points added by the player's hero at its current level.</summary>
    public float GetHeroProgressPower(HeroData hero) =>
        GetHeroOVM(hero.id) * MathF.Pow(levelBonusPowFactor, Account.Instance.GetHeroLevel(hero.id) - 1);

    /// <summary>0 for the weakest hero, 1 for the strongest.</summary>
    public float GetHeroProgressPowerNormalized(HeroData hero)
    {
        int range = maxProgressPointsValue - minProgressPointsValue;
        return range == 0 ? 0 : (GetHeroProgressPower(hero) - minProgressPointsValue) / range;
    }

    /// <summary>Points added by the hero at the maximum level.</summary>
    public float GetOperatorPower(HeroId hero, float ovm) =>
        MathF.Pow(levelBonusPowFactor, (GameDataConfig.Instance.GetHero(hero)?.upgrades.Length ?? 1) - 1)
        * ovm;

    internal void CalculateMinMaxProgressPoints(OVMListData.OVM[] ovms)
    {
        minProgressPointsValue = (int)ovms.Select(ovm => ovm.value).DefaultIfEmpty().Min();
        maxProgressPointsValue = (int)
            ovms.Select(ovm => GetOperatorPower(ovm.heroId, ovm.value)).DefaultIfEmpty().Max();
    }
}

namespace Game;

/// <summary>Something that members of a clan send their heroes to.</summary>
public sealed class ClanMissionData
{
    public enum PersonalRewardType
    {
        SoftCurrency,
        HardCurrency,
    }

    public ClanMissionId id;

    /// <summary>A key.</summary>
    public string name = "";
    public Sprite? icon;
    public int progressPointsToComplete;

    /// <summary>What the weakest hero adds at first.</summary>
    public int minProgressPointsValue { get; private set; }

    /// <summary>What the strongest adds at his highest level.</summary>
    public int maxProgressPointsValue { get; private set; }

    /// <summary>Each level of a hero multiplies his power by it.</summary>
    public float levelBonusPowFactor = 1.0844f;
    public int clanReward;
    public PersonalRewardType rewardType;
    public int hardCurrencyPersonalRewardValue;
    public int softCurrencyPersonalRewardValue;

    /// <summary>How good heroes are at it.</summary>
    public OVMListId ovmListId;

    public float GetHeroOVM(HeroId hero)
    {
        foreach (OVMListData.OVM ovm in QuestsConfig.Instance.GetOVMListData(ovmListId)?.ovms ?? [])
            if (ovm.heroId == hero)
                return ovm.value;
        return 1;
    }

    /// <summary>Of the player's own hero.</summary>
    public float GetHeroProgressPower(HeroData hero) =>
        GetHeroOVM(hero.id) * MathF.Pow(levelBonusPowFactor, Account.Instance.GetHeroLevel(hero.id) - 1);

    /// <summary>0 for the weakest, 1 for the strongest.</summary>
    public float GetHeroProgressPowerNormalized(HeroData hero)
    {
        int range = maxProgressPointsValue - minProgressPointsValue;
        return range == 0 ? 0 : (GetHeroProgressPower(hero) - minProgressPointsValue) / range;
    }

    /// <summary>Of the hero at the highest level.</summary>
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

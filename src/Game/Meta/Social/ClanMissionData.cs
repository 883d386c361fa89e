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

    // What the weakest and the strongest hero add.
    public int minProgressPointsValue;
    public int maxProgressPointsValue;

    /// <summary>Each level of a hero multiplies his power by it.</summary>
    public float levelBonusPowFactor = 1.0844f;
    public int clanReward;
    public PersonalRewardType rewardType;
    public int hardCurrencyPersonalRewardValue;
    public int softCurrencyPersonalRewardValue;

    /// <summary>How good heroes are at it.</summary>
    public OVMListId ovmListId;

    private OVMListData.OVM[] Ovms => QuestsConfig.Instance.GetOVMListData(ovmListId)?.ovms ?? [];

    public float GetHeroOVM(HeroId hero)
    {
        foreach (OVMListData.OVM ovm in Ovms)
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

    public void CalculateMinMaxProgressPoints()
    {
        float min = float.MaxValue,
            max = 0;
        foreach (OVMListData.OVM ovm in Ovms)
        {
            min = MathF.Min(min, ovm.value);
            max = MathF.Max(max, GetOperatorPower(ovm.heroId, ovm.value));
        }
        minProgressPointsValue = max > 0 ? (int)min : 0;
        maxProgressPointsValue = (int)max;
    }
}

namespace Game;

/// <summary>Faster or slower fire.</summary>
public sealed class MultFireRateModificator : FactorModificator
{
    protected override ModifiedValue GetStat(ModificatorsLogic stats) => stats.fireRateMultMod;
}

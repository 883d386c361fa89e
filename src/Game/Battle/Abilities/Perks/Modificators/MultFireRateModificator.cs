namespace Game;

/// <summary>Multiplies the rate of fire.</summary>
public sealed class MultFireRateModificator : FactorModificator
{
    protected override ModifiedValue GetStat(ModificatorsLogic stats) => stats.fireRateMultMod;
}

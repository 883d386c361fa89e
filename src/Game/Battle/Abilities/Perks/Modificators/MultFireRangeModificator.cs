namespace Game;

/// <summary>Multiplies the firing range.</summary>
public sealed class MultFireRangeModificator : FactorModificator
{
    protected override ModifiedValue GetStat(ModificatorsLogic stats) => stats.fireRangeMultMod;
}

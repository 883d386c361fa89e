namespace Game;

/// <summary>Multiplies the range of weapons.</summary>
public sealed class MultFireRangeModificator : FactorModificator
{
    protected override ModifiedValue GetStat(ModificatorsLogic stats) => stats.fireRangeMultMod;
}

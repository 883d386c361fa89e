namespace Game;

/// <summary>Farther or shorter shots.</summary>
public sealed class MultFireRangeModificator : FactorModificator
{
    protected override ModifiedValue GetStat(ModificatorsLogic stats) => stats.fireRangeMultMod;
}

namespace Game;

/// <summary>Longer or shorter strikes.</summary>
public sealed class MultMeleeRangeModificator : FactorModificator
{
    protected override ModifiedValue GetStat(ModificatorsLogic stats) => stats.meleeRangeMultMod;
}

namespace Game;

/// <summary>Multiplies the reach of melee attacks.</summary>
public sealed class MultMeleeRangeModificator : FactorModificator
{
    protected override ModifiedValue GetStat(ModificatorsLogic stats) => stats.meleeRangeMultMod;
}

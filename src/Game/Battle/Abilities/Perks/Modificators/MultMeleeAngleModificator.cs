namespace Game;

/// <summary>Multiplies the angle in which melee attacks hit.</summary>
public sealed class MultMeleeAngleModificator : FactorModificator
{
    protected override ModifiedValue GetStat(ModificatorsLogic stats) => stats.meleeAngleMultMod;
}

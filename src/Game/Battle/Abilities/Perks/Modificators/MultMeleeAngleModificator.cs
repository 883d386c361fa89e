namespace Game;

/// <summary>Multiplies the angle of melee attacks.</summary>
public sealed class MultMeleeAngleModificator : FactorModificator
{
    protected override ModifiedValue GetStat(ModificatorsLogic stats) => stats.meleeAngleMultMod;
}

namespace Game;

/// <summary>Multiplies the damage that the character takes from melee attacks.</summary>
public sealed class MultMeleeIncomeDamageModificator : FactorModificator
{
    protected override ModifiedValue GetStat(ModificatorsLogic stats) => stats.meleeIncomeDamageMultMod;
}

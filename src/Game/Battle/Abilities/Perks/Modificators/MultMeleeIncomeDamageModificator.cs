namespace Game;

/// <summary>Multiplies the melee damage taken.</summary>
public sealed class MultMeleeIncomeDamageModificator : FactorModificator
{
    protected override ModifiedValue GetStat(ModificatorsLogic stats) => stats.meleeIncomeDamageMultMod;
}

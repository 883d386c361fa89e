namespace Game;

/// <summary>More or less damage from strikes.</summary>
public sealed class MultMeleeIncomeDamageModificator : FactorModificator
{
    protected override ModifiedValue GetStat(ModificatorsLogic stats) => stats.meleeIncomeDamageMultMod;
}

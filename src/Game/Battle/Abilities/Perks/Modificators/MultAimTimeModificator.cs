namespace Game;

/// <summary>Multiplies the aiming time.</summary>
public sealed class MultAimTimeModificator : FactorModificator
{
    protected override ModifiedValue GetStat(ModificatorsLogic stats) => stats.aimTimeMultMod;
}

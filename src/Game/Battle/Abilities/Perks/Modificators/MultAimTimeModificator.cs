namespace Game;

/// <summary>Multiplies the time needed to aim.</summary>
public sealed class MultAimTimeModificator : FactorModificator
{
    protected override ModifiedValue GetStat(ModificatorsLogic stats) => stats.aimTimeMultMod;
}

namespace Game;

/// <summary>Longer or shorter aiming.</summary>
public sealed class MultAimTimeModificator : FactorModificator
{
    protected override ModifiedValue GetStat(ModificatorsLogic stats) => stats.aimTimeMultMod;
}

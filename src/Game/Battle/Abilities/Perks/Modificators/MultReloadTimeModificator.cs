namespace Game;

/// <summary>Longer or shorter reloads.</summary>
public sealed class MultReloadTimeModificator : FactorModificator
{
    protected override ModifiedValue GetStat(ModificatorsLogic stats) => stats.reloadTimeMultMod;
}

namespace Game;

/// <summary>Multiplies the time needed to reload.</summary>
public sealed class MultReloadTimeModificator : FactorModificator
{
    protected override ModifiedValue GetStat(ModificatorsLogic stats) => stats.reloadTimeMultMod;
}

namespace Game;

/// <summary>Multiplies the reload time.</summary>
public sealed class MultReloadTimeModificator : FactorModificator
{
    protected override ModifiedValue GetStat(ModificatorsLogic stats) => stats.reloadTimeMultMod;
}

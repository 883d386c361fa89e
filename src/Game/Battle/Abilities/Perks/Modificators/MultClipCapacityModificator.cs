namespace Game;

/// <summary>Larger or smaller clips.</summary>
public sealed class MultClipCapacityModificator : FactorModificator
{
    protected override ModifiedValue GetStat(ModificatorsLogic stats) => stats.clipCapacityMultMod;
}

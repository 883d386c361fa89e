namespace Game;

/// <summary>Multiplies the capacity of weapon clips.</summary>
public sealed class MultClipCapacityModificator : FactorModificator
{
    protected override ModifiedValue GetStat(ModificatorsLogic stats) => stats.clipCapacityMultMod;
}

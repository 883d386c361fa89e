namespace Game;

/// <summary>Multiplies the clip size.</summary>
public sealed class MultClipCapacityModificator : FactorModificator
{
    protected override ModifiedValue GetStat(ModificatorsLogic stats) => stats.clipCapacityMultMod;
}

namespace Game;

/// <summary>Faster or slower turning.</summary>
public sealed class MultBasicTurnSpeedModificator : FactorModificator
{
    protected override ModifiedValue GetStat(ModificatorsLogic stats) => stats.basicTurnSpeedMod;
}

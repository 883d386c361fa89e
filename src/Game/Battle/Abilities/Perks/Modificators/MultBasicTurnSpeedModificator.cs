namespace Game;

/// <summary>Multiplies the speed of turning.</summary>
public sealed class MultBasicTurnSpeedModificator : FactorModificator
{
    protected override ModifiedValue GetStat(ModificatorsLogic stats) => stats.basicTurnSpeedMod;
}

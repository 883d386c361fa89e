namespace Game;

/// <summary>Multiplies the turn speed.</summary>
public sealed class MultBasicTurnSpeedModificator : FactorModificator
{
    protected override ModifiedValue GetStat(ModificatorsLogic stats) => stats.basicTurnSpeedMod;
}

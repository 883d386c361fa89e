namespace Game;

/// <summary>A longer or shorter wait for the next dash.</summary>
public sealed class MultDashCooldownModificator : FactorModificator
{
    protected override ModifiedValue GetStat(ModificatorsLogic stats) => stats.dashCooldownMultMod;
}

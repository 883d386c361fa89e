namespace Game;

/// <summary>Multiplies the cooldown of the dash.</summary>
public sealed class MultDashCooldownModificator : FactorModificator
{
    protected override ModifiedValue GetStat(ModificatorsLogic stats) => stats.dashCooldownMultMod;
}

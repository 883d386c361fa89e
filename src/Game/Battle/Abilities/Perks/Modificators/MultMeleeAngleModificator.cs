namespace Game;

/// <summary>Wider or narrower strikes.</summary>
public sealed class MultMeleeAngleModificator : FactorModificator
{
    protected override ModifiedValue GetStat(ModificatorsLogic stats) => stats.meleeAngleMultMod;
}

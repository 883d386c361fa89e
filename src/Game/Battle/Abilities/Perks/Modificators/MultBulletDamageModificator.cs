namespace Game;

/// <summary>More or less damage a bullet.</summary>
public sealed class MultBulletDamageModificator : FactorModificator
{
    protected override ModifiedValue GetStat(ModificatorsLogic stats) => stats.bulletDamageMultMod;
}

namespace Game;

/// <summary>Multiplies the damage of bullets.</summary>
public sealed class MultBulletDamageModificator : FactorModificator
{
    protected override ModifiedValue GetStat(ModificatorsLogic stats) => stats.bulletDamageMultMod;
}

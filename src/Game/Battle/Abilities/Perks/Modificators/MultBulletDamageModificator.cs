namespace Game;

/// <summary>Multiplies the damage per bullet.</summary>
public sealed class MultBulletDamageModificator : FactorModificator
{
    protected override ModifiedValue GetStat(ModificatorsLogic stats) => stats.bulletDamageMultMod;
}

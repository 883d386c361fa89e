using KNet;

namespace Game;

/// <summary>An ability with its own explosion, centred on its owner.</summary>
public abstract class BlastAbility : AbstractAbility
{
    [Authored]
    private Explodable _explodable = null!;

    public override DamageType DamageType => _explodable.DamageType;

    protected Explodable Blast => _explodable;

    protected abstract float GetRadius(AbilityUpgradeData row);

    public override bool CanUse(Character owner) => base.CanUse(owner) && IsFree(owner);

    public override bool ShouldBeUsedByAI(Character owner, AITarget? attackTarget) => false;

    public override void ApplyAbilityUpgradeParameters(AbilityUpgradeData row)
    {
        base.ApplyAbilityUpgradeParameters(row);
        // Clients need the radius too, to scale the visual effect.
        _explodable.Radius = GetRadius(row);
    }

    public override void OnSpawn(Character owner, ref int freeNetworkId, List<SceneObject> skins)
    {
        if (NetworkEnviroment.IsClientBehaviour(NetworkIdentity))
            TriggerExplodableComponent.Listen(NetworkIdentity, (position, rotation) =>
                _explodable.Explode(position, rotation, owner)
            );
    }

    /// <summary>Explodes with the given damage and replicates the explosion.</summary>
    protected void GoOff(Character owner, float damage)
    {
        _explodable.OverrideDamageParameters((int)damage, (int)_explodable.Force, _explodable.DamageType);
        Vector3 position = owner.Object.Position;
        _explodable.Explode(position, Quaternion.Identity, owner);
        TriggerExplodableComponent.Send(NetworkIdentity, position, Quaternion.Identity);
    }
}

using KNet;

namespace Game;

/// <summary>An ability that causes an explosion around its owner.</summary>
public abstract class BlastAbility : AbstractAbility
{
    [Authored]
    private Explodable _explodable = null!;

    public override DamageType DamageType => _explodable.DamageType;

    protected Explodable Blast => _explodable;

    public override bool CanUse(Character owner) => base.CanUse(owner) && IsFree(owner);

    public override bool ShouldBeUsedByAI(Character owner, AITarget? attackTarget) => false;

    public override void ApplyAbilityUpgradeParameters(AbilityUpgradeData row)
    {
        base.ApplyAbilityUpgradeParameters(row);
        // Clients use this radius to scale the explosion's effect.
        _explodable.Radius = row.Find("Radius") ?? _explodable.Radius;
    }

    public override void OnSpawn(Character owner, ref int freeNetworkId, List<SceneObject> skins)
    {
        if (NetworkEnviroment.IsClientBehaviour(NetworkIdentity))
            TriggerExplodableComponent.Listen(NetworkIdentity, (position, rotation) =>
                _explodable.Explode(position, rotation, owner)
            );
    }

    /// <summary>Explodes at the owner's position, and shows the explosion on all clients.</summary>
    protected void Explode(Character owner, float damage)
    {
        _explodable.OverrideDamageParameters((int)damage, (int)_explodable.Force, _explodable.DamageType);
        Vector3 position = owner.Object.Position;
        _explodable.Explode(position, Quaternion.Identity, owner);
        TriggerExplodableComponent.Send(NetworkIdentity, position, Quaternion.Identity);
    }
}

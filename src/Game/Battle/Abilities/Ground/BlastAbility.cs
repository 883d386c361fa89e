using KNet;

namespace Game;

/// <summary>An ability whose own explosion goes off where its owner stands.</summary>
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
        // Clients draw the explosion as large as it is.
        _explodable.Radius = row.Find("Radius") ?? _explodable.Radius;
    }

    public override void OnSpawn(Character owner, ref int freeNetworkId, List<SceneObject> skins)
    {
        if (NetworkEnviroment.IsClientBehaviour(NetworkIdentity))
            TriggerExplodableComponent.Listen(NetworkIdentity, (position, rotation) =>
                _explodable.Explode(position, rotation, owner)
            );
    }

    /// <summary>Explodes with this damage, for everybody to see.</summary>
    protected void GoOff(Character owner, float damage)
    {
        _explodable.OverrideDamageParameters((int)damage, (int)_explodable.Force, _explodable.DamageType);
        Vector3 position = owner.Object.Position;
        _explodable.Explode(position, Quaternion.Identity, owner);
        TriggerExplodableComponent.Send(NetworkIdentity, position, Quaternion.Identity);
    }
}

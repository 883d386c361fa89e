namespace Game;

/// <summary>Makes the weapon hit harder for a while.</summary>
public sealed class WeaponDamageAbility : AbstractAbility
{
    [Pending("makes what it needs")]
    public override void OnSpawn(Character owner, ref int freeNetworkId, List<SceneObject> skins) { }

    [Pending("when bots use it")]
    public override bool ShouldBeUsedByAI(Character owner, AITarget? attackTarget) => false;
}

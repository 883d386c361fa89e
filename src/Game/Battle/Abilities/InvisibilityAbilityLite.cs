/*
 * Adds nothing to the scene on spawn, leaving the network id and skins as they are, and bots never
 * choose it.
 */
namespace Game;

/// <summary>Hides its owner until it acts.</summary>
public sealed class InvisibilityAbilityLite : AbstractAbility
{
    [Pending("makes what it needs")]
    public override void OnSpawn(Character owner, ref int freeNetworkId, List<SceneObject> skins) { }

    [Pending("when bots use it")]
    public override bool ShouldBeUsedByAI(Character owner, AITarget? attackTarget) => false;
}

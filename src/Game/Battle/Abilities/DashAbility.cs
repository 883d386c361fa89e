using KNet;

namespace Game;

/// <summary>Everybody's burst: nothing hits or aims at whoever dashes.</summary>
public sealed class DashAbility : AbstractAbility
{
    /// <summary>Bots dash when their target is closer.</summary>
    [Authored]
    private float _activationRadius = 10;

    [Authored]
    private AnimatorParameter _dashTriggerParameter;

    [Authored]
    private AnimatorParameter _isDashingParameter;

    public override bool CanUse(Character owner) => base.CanUse(owner) && owner.CurrentControllable == null;

    public override void Use(Character owner, float cooldownMultiplier)
    {
        if (owner.buffLogic.Exists())
        {
            cooldownMultiplier *= owner.buffLogic.GetAbilityBuffedMultiplier(
                BuffData.Type.DashCooldownMultiplier
            );
            // Shakes the swarm off, whose buffs are in several families.
            while (owner.buffLogic.GetBuffByDamageType(DamageType.MottleBugs) is { } swarm)
                foreach (CharacterLogic.BuffsLogic.Buff buff in swarm)
                    owner.buffLogic.RemoveBuff(buff);
        }
        base.Use(owner, cooldownMultiplier);
        owner.TriggerAnimator.SetTrigger(_dashTriggerParameter.Name);
    }

    public override void UpdateLogic(Character owner)
    {
        base.UpdateLogic(owner);

        if (!NetworkEnviroment.IsClient)
            syncData.isActive = owner.Animator.GetBool(_isDashingParameter.Id);
        if (owner.controllerLogic.DamagerReceiverCapsule.Material.OrNull() is { } material)
            material.ReceiveBulletDamage = !syncData.isActive;
    }

    public override bool ShouldBeUsedByAI(Character owner, AITarget? attackTarget) =>
        CanUse(owner)
        && (BotUtil.IsUnderFire(owner) || BotUtil.IsTargetInRange(owner, attackTarget, _activationRadius));
}

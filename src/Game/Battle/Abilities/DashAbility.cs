using KNet;

namespace Game;

/// <summary>The dash that every character has. Meanwhile he can't be hit by bullets.</summary>
public sealed class DashAbility : AbstractAbility
{
    /// <summary>Bots dash if their target is closer than this, in metres.</summary>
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
            // A dash removes the insect swarm of EllipticConeAbility, which consists of several buffs.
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

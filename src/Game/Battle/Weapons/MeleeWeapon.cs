/*
 * Decides when a melee attack can start and deals its hits. CheckCanAttack looks for an enemy
 * whose melee target point is in the cone. MakeAttack, which does nothing on clients, tests each
 * character with CanHit and passes those that qualify to Hit. Both tests use IsInReach, so the
 * owner's angle and range modifiers count the same in each. Hit lowers the health first, then adds
 * buffs and damage over time.
 */
using KNet;

namespace Game;

/// <summary>A melee attack, which hits every enemy inside a short cone.</summary>
public sealed class MeleeWeapon : AbstractWeapon
{
    [Authored]
    private DamageSettings _damageSettings;

    /// <summary>
    /// Chooses who gets _weaponBuffs: the target of a hit if false, the owner standing in a gas
    /// cloud if true.
    /// </summary>
    [Authored]
    private bool _applyBuffOwnerInCollider;

    [Authored]
    private BuffId[] _weaponBuffs = [];

    [Authored]
    private bool _isArmorPiercier;

    /// <summary>
    /// Zero or less means that a hit adds no damage over time.
    /// </summary>
    [Authored]
    private int _dpsDamagePerSecond;

    [Authored]
    private float _dpsDamageDurationSeconds;

    [Authored]
    private DamageType _dpsDamageTypeOverride;

    [Authored]
    private bool _dpsDamageArmorPiercer;

    public BuffId[] WeaponBuffs => _weaponBuffs;

    public override void OnSpawn(
        Character owner,
        AbstractAbility? abilityOwner,
        WeaponData? data,
        int upgradeLevel,
        bool attached
    )
    {
        base.OnSpawn(owner, abilityOwner, data, upgradeLevel, attached);
        _damageSettings.ApplyUpgrades(data, upgradeLevel, attached);
    }

    public override void UpdateViewCones(Character owner, AbstractWeaponSettings settings)
    {
        base.UpdateViewCones(owner, settings);
        if (settings is MeleeWeaponSettings melee)
            Place(melee.viewCone, owner, null);
    }

    /// <summary>Whether an enemy is in reach.</summary>
    public override bool CheckCanAttack(Character owner)
    {
        if (
            owner.IsInsideVehicle()
            || owner.battleLogic.sync.disableAbilitiesAndWeapons
            || GetSettings(owner) is not MeleeWeaponSettings settings
        )
            return false;
        // Tests a single point per enemy, whereas CanHit goes through the aim targets and a chance
        // to avoid, so true here doesn't promise a hit.
        foreach (Character enemy in BattleManager.Instance.GetEnemies(owner.GetTeamId()))
            if (
                enemy.Exists()
                && enemy.Object.IsActive
                && enemy.BattleEntity is { isTarget: true, isImmune: false, meleeTarget: { } point }
                && IsInReach(owner, settings, point.Position)
            )
                return true;
        return false;
    }

    /// <summary>Hits each enemy in reach once.</summary>
    public override void MakeAttack(Character owner, int time)
    {
        if (NetworkEnviroment.IsClient || GetSettings(owner) is not MeleeWeaponSettings settings)
            return;
        // Invoked before the search for targets, so it runs even if the attack hits nobody.
        makeAttackAction?.Invoke();
        if (NetworkEnviroment.World.GetComponents<Character>() is { } characters)
            for (int i = 0; i < characters.Count; i++)
                if (characters[i] is var target && CanHit(owner, settings, target))
                    Hit(owner, target);
    }

    /// <summary>
    /// Some melee weapons give their buffs to their owner while he stands in a gas cloud of his own team.
    /// </summary>
    public override void OnGasCloudStay()
    {
        if (NetworkEnviroment.IsClient || !_applyBuffOwnerInCollider || GetOwner() is not { } owner)
            return;
        if (owner.buffLogic.Exists())
            ApplyBuffs(owner, new() { character = owner });
    }

    private static bool IsInReach(Character owner, MeleeWeaponSettings settings, Vector3 point)
    {
        CharacterLogic.ModificatorsLogic mods = owner.modificators;
        // The same angle modifier is passed for both angles of the cone.
        return settings.viewCone.IsInside(
            point,
            mods.MeleeAngleMult,
            mods.MeleeAngleMult,
            mods.MeleeRangeMult
        );
    }

    private static bool CanHit(Character owner, MeleeWeaponSettings settings, Character target)
    {
        if (
            !target.Exists()
            || !target.battleLogic.sync.isActiveAvatar
            || target.GetTeamId() == owner.GetTeamId()
            || target.IsDead
            || !target.Object.IsActive
        )
            return false;
        BattleEntity entity = target.BattleEntity;
        int count = CharacterLogic.AimLogic.FilterOutAimTargetCount(
            owner,
            entity,
            entity.GetAimTargetsCount(false)
        );
        // The first aim target in reach settles the matter with a single roll, so more points in
        // reach give no more rolls. With a chance of 0.25, a roll of 0.1 avoids the hit and one of
        // 0.25 doesn't.
        for (int i = 0; i < count; i++)
            if (IsInReach(owner, settings, entity.GetAimTarget(i).Position))
                return RandomUtils.Next(1f) >= target.modificators.AvoidMeleeDamageChance;
        return false;
    }

    private void Hit(Character owner, Character target)
    {
        float damage =
            _damageSettings.GetDamage(target.Health)
            * owner.modificators.MeleeWeaponDamageMult
            * target.modificators.MeleeIncomeDamageMult;
        if (owner.buffLogic.Exists())
            damage *= owner.buffLogic.GetAbilityBuffedMultiplier(BuffData.Type.MeleeDamageMultiplier);
        // The cast cuts off the fraction: 25 * 1.5 * 0.5 = 18.75 takes away 18, so a health of 100
        // becomes 82.
        target.Health.SetValue(
            target.Health.GetValue() - (int)damage,
            new(owner, null, DamageType, _isArmorPiercier)
        );
        if (!_applyBuffOwnerInCollider && target.buffLogic.Exists())
            ApplyBuffs(target, new(owner, null, _damageType));
        // Has its own damage type and armour flag, apart from those of the hit itself.
        if (_dpsDamagePerSecond > 0)
            AddDps(
                target,
                owner,
                _dpsDamagePerSecond,
                _dpsDamageDurationSeconds,
                _dpsDamageTypeOverride,
                _dpsDamageArmorPiercer
            );
    }

    /// <summary>
    /// The target must have a buffLogic, which both callers check first. Entries with the value 0
    /// are skipped as empty.
    /// </summary>
    private void ApplyBuffs(Character target, in ImpactDealer dealer)
    {
        foreach (BuffId buff in _weaponBuffs)
            if (buff.value != 0)
                target.buffLogic.ApplyBuff(buff, NetworkEnviroment.TimeManager.CurrentTime, dealer);
    }
}

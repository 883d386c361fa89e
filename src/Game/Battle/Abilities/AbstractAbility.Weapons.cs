namespace Game;

// Weapons, explosions and buffs that belong to an ability.
public abstract partial class AbstractAbility
{
    protected AbstractWeapon? SpawnWeapon(
        Character owner,
        WeaponId id,
        ref int freeNetworkId,
        List<SceneObject> skins
    ) => AbstractWeapon.Spawn(this, owner, this, id, 0, default, ref freeNetworkId, skins, null, false);

    protected TWeapon? SpawnWeapon<TWeapon>(
        Character owner,
        WeaponId id,
        ref int freeNetworkId,
        List<SceneObject> skins
    )
        where TWeapon : AbstractWeapon
    {
        AbstractWeapon? weapon = SpawnWeapon(owner, id, ref freeNetworkId, skins);
        if (weapon is TWeapon fitting)
            return fitting;
        if (id.value != 0)
            Logger.LogError(
                $"Ability {Object.Name} needs a {typeof(TWeapon).Name}, which {id.GetName()} is not"
            );
        return null;
    }

    /// <summary>The next explosion applies these buffs instead of its own.</summary>
    protected void LendBuffs(Explodable blast, List<AbilityGeneratedBuffInfo> buffs)
    {
        blast.BuffsToApply.buffsToApply?.Clear();
        blast.BuffsToApply.buffsToApplyOverride = buffs;
    }

    /// <summary>
    /// Fills in the buff's values from the catalogue entry with its id, before the ability overrides some of them.
    /// </summary>
    protected static void FillFromTable(BuffData buff) =>
        AbilitiesConfig.Instance.GetBuff(buff.id)?.CopyTo(buff);

    /// <summary>
    /// Copies of catalogue buffs, each passed to the callback so that the ability can set its own values.
    /// </summary>
    protected List<AbilityGeneratedBuffInfo> CopyBuffs(IEnumerable<BuffId> ids, Action<BuffData> write)
    {
        List<AbilityGeneratedBuffInfo> copies = [];
        foreach (BuffId id in ids)
            if (AbilitiesConfig.Instance.GetBuffForModification(id) is { } copy)
            {
                write(copy);
                copies.Add(
                    new()
                    {
                        abilityId = Id,
                        buffIndex = copies.Count,
                        buffData = copy,
                    }
                );
            }
        return copies;
    }

    /// <summary>Plays an effect on a character hit by the ability.</summary>
    protected static void PlayOn(Character target, FxId effect, float seconds)
    {
        if (effect.value != 0)
            target.effect.OrNull()?.Play(effect, seconds, 1, Vector3.Zero, Quaternion.Identity);
    }

    /// <summary>
    /// Attaches a weapon of the ability to the owner's back; hidden while the owner is dead, inactive or in a vehicle.
    /// </summary>
    protected static void WearOnBack(Character owner, AbstractWeapon? weapon, int holder)
    {
        if (!weapon.Exists())
            return;
        weapon.Object.IsActive =
            owner.battleLogic.sync.isActiveAvatar && !owner.IsDead && owner.CurrentControllable == null;
        SceneObject[] bones = owner.weapon.WeaponSpineBones;
        if (!weapon.Object.IsActive || (uint)holder >= bones.Length)
            return;
        weapon.Object.Position = bones[holder].Position;
        weapon.Object.Rotation = bones[holder].Rotation;
    }
}

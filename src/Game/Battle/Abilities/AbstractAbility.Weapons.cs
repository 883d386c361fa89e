namespace Game;

// Weapons and blasts that belong to an ability.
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

    /// <summary>The next blast gives these buffs in place of its own.</summary>
    protected void LendBuffs(Explodable blast, List<AbilityGeneratedBuffInfo> buffs)
    {
        blast.BuffsToApply.buffsToApply?.Clear();
        blast.BuffsToApply.buffsToApplyOverride = buffs;
    }

    /// <summary>Fills a buff of the ability, of which content names the row, before the ability adds its figures.</summary>
    protected static void FillFromTable(BuffData buff) =>
        AbilitiesConfig.Instance.GetBuff(buff.id)?.CopyTo(buff);

    /// <summary>Copies of buffs that the ability may write its own figures into.</summary>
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

    /// <summary>Shows an effect on somebody whom the ability reached.</summary>
    protected static void PlayOn(Character target, FxId effect, float seconds)
    {
        if (effect.value != 0)
            target.effect.OrNull()?.Play(effect, seconds, 1, Vector3.Zero, Quaternion.Identity);
    }

    /// <summary>Carries a weapon of the ability where everybody sees it, while there is somebody to carry it.</summary>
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

namespace Game;

// Helpers for the weapons and explosions that belong to an ability.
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
                $"Ability {Object.Name} needs a {typeof(TWeapon).Name}, but {id.GetName()} is of another type"
            );
        return null;
    }

    /// <summary>Makes an explosion give these buffs instead of its own.</summary>
    protected void OverrideBuffs(Explodable blast, List<AbilityGeneratedBuffInfo> buffs)
    {
        blast.BuffsToApply.buffsToApply?.Clear();
        blast.BuffsToApply.buffsToApplyOverride = buffs;
    }

    /// <summary>Fills a buff of which content sets only the id with the values from the catalogue.</summary>
    protected static void FillFromCatalogue(BuffData buff) =>
        AbilitiesConfig.Instance.GetBuff(buff.id)?.CopyTo(buff);

    /// <summary>
    /// Copies buffs from the catalogue and lets <paramref name="write"/> set the ability's own values in each copy.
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

    /// <summary>Plays an effect on a character whom the ability affects.</summary>
    protected static void PlayOn(Character target, FxId effect, float seconds)
    {
        if (effect.value != 0)
            target.effect.OrNull()?.Play(effect, seconds, 1, Vector3.Zero, Quaternion.Identity);
    }

    /// <summary>
    /// Shows a weapon of the ability on its owner's back, and hides it while he is dead or in a vehicle.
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

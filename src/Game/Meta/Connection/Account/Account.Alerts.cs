/*
 * Answers whether items are new or were just changed, and clears those flags. Take is the common
 * step: it reads a flag through a reference to the item's own field and sets it to false. The Was
 * methods stop there and save nothing, while the Set and Reset methods go on to Update or Save,
 * but only if a flag was really set.
 */
namespace Game;

// Flags for new items.
public partial class Account
{
    /// <summary>
    /// On a set flag the first call returns true and the next one false, so a change is reported
    /// once.
    /// </summary>
    private static bool Take(ref bool mark)
    {
        bool was = mark;
        mark = false;
        return was;
    }

    // These flags are cleared when they are read.

    public bool WasWeaponSkinJustChanged(WeaponId id) => Take(ref GetWeapon(id).wasSkinChanged);

    public bool WasWeaponUpgraded(WeaponId id) => Take(ref GetWeapon(id).wasUpgraded);

    public bool WasAbilityUpgraded(AbilityId id) => Take(ref GetAbility(id).wasUpgraded);

    public bool WasHeroSkinJustChanged(HeroId id) => Take(ref GetHero(id).wasSkinChanged);

    public bool WasHeroUpgraded(HeroId id) => Take(ref GetHero(id).wasUpgraded);

    public bool WasNewKitsReceived(KitId id) => Take(ref GetKit(id).wasNewKitsReceived);

    public bool WasAvatarJustChanged() => Take(ref _wasAvatarChanged);

    public void SetWeaponIsNotNew(WeaponId id) => ClearAndUpdate(ref GetWeapon(id).isNew);

    public void SetAbilityIsNotNew(AbilityId id) => ClearAndUpdate(ref GetAbility(id).isNew);

    public void SetHeroIsNotNew(HeroId id) => ClearAndUpdate(ref GetHero(id).isNew);

    public void SetHeroNotFirstUnlocked(HeroId id) => ClearAndUpdate(ref GetHero(id).firstUnlocked);

    public void SetWeaponWasSeenInPresets(WeaponId id) =>
        ClearAndSave(ref GetWeapon(id).shouldAlertInPresets);

    public void SetAbilityWasSeenInPresets(AbilityId id) =>
        ClearAndSave(ref GetAbility(id).shouldAlertInPresets);

    public void SetHeroWasSeenInPresets(HeroId id) => ClearAndSave(ref GetHero(id).shouldAlertInPresets);

    private void ClearAndUpdate(ref bool mark)
    {
        // The flag is already false when Update raises the change event. A listener that calls the
        // same method again therefore stops here instead of looping.
        if (Take(ref mark))
            Update();
    }

    private void ClearAndSave(ref bool mark)
    {
        // A flag that is already clear causes no save, so repeated calls are cheap.
        if (Take(ref mark))
            Save();
    }

    /// <summary>
    /// An unknown hero gives null, and the comparison with true turns that into false.
    /// </summary>
    public bool HasNewHeroSkins(HeroId id) =>
        GameConfig.Instance.GetHero(id)?.skins.Any(IsNewHeroSkin) == true;

    /// <summary>Skins fit all weapons, so the class is ignored.</summary>
    public bool HasNewWeaponSkins(WeaponClass weaponClass) =>
        GameConfig.Instance.weaponSkins.Any(IsNewWeaponSkin);

    public bool HasNewAvatars() => stored._avatars.Exists(avatar => avatar.isNew);

    public bool HasNewFlags() => stored._flags.Exists(flag => flag.isNew);

    public bool HasNewPatches(PatchGroupId id) =>
        GameConfig.Instance.GetPatchGroup(id)?.patchIds.Any(IsNewPatch) == true;

    public void ResetAllHeroSkinsAlerts(HeroId id)
    {
        bool changed = false;
        // The |= operator runs Take for each skin. With || the flags after the first set one would
        // stay set. An unknown hero counts as having no skins.
        foreach (HeroSkinId skin in GameConfig.Instance.GetHero(id)?.skins ?? [])
            changed |= Take(ref GetHeroSkin(skin).isNew);
        // One Update covers the whole set, instead of one for each skin.
        UpdateIf(changed);
    }

    public void ResetAllWeaponSkinsAlerts()
    {
        bool changed = false;
        // Goes through the configured skins, while avatars and flags below are taken from the
        // account's own lists.
        foreach (WeaponSkinId skin in GameConfig.Instance.weaponSkins)
            changed |= Take(ref GetWeaponSkin(skin).isNew);
        UpdateIf(changed);
    }

    public void ResetAllAvatarsAlerts()
    {
        bool changed = false;
        foreach (Avatar avatar in stored._avatars)
            changed |= Take(ref avatar.isNew);
        UpdateIf(changed);
    }

    public void ResetAllFlagAlerts()
    {
        bool changed = false;
        foreach (Flag flag in stored._flags)
            changed |= Take(ref flag.isNew);
        UpdateIf(changed);
    }

    private void UpdateIf(bool changed)
    {
        if (changed)
            Update();
    }
}

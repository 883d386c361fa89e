/*
 * Fills authored tiles with abilities, perks, weapons or weapon buffs. The overloads that take a
 * slot change one tile: they hand the entry to its AbilityItem, or deactivate the tile when there
 * is nothing to show. The overload for buffs fills the whole row. Setting data activates a tile
 * again, so a hidden one can be reused.
 */
namespace Game.UI2;

/// <summary>A row of tiles for abilities, perks and weapons.</summary>
public sealed class AbilityComponent : Component
{
    public sealed class ClassIcon
    {
        public Sprite? Sprite;
        public WeaponClass WeaponClass;
    }

    [Authored]
    private List<AbilityItem> _abilityItems = [];

    /// <summary>Icons of the weapon classes, for weapons without their own icon.</summary>
    [Authored]
    private List<ClassIcon> _classIcons = [];

    public List<AbilityItem> AbilityItems => _abilityItems;

    /// <summary>
    /// The level becomes a row index by subtracting 1, so level 3 asks for row 2.
    /// </summary>
    public void RenderInit(int slot, AbilityId id, int heroLevel, bool upgrade)
    {
        // Slots beyond the authored tiles are ignored, so a row may have fewer tiles than there
        // are entries.
        if (slot >= _abilityItems.Count)
            return;
        AbilityItem tile = _abilityItems[slot];
        if (id.value == 0 || AbilitiesConfig.Instance.GetAbility(id) is not { } ability)
            tile.Object.IsActive = false;
        else if (upgrade)
            tile.SetUpgradeData(ability, heroLevel - 1);
        else
            tile.SetData(ability, heroLevel - 1);
    }

    public void RenderInit(int slot, Perk? perk)
    {
        if (slot >= _abilityItems.Count)
            return;
        if (perk == null)
            _abilityItems[slot].Object.IsActive = false;
        else
            _abilityItems[slot].SetData(perk);
    }

    public void RenderInit(int slot, WeaponId id)
    {
        if (slot >= _abilityItems.Count)
            return;
        AbilityItem tile = _abilityItems[slot];
        // The weapon's own icon comes first, then the sprite of the first matching class icon,
        // then the HUD sprite of the class.
        if (id.value == 0 || GameDataConfig.Instance.GetWeapon(id) is not { } weapon)
            tile.Object.IsActive = false;
        else
            tile.SetData(
                weapon,
                weapon.weaponIcon.OrNull()
                    ?? _classIcons.Find(c => c.WeaponClass == weapon.classType)?.Sprite.OrNull()
                    ?? UIConfig.Instance.GetWeaponHUDImages(weapon.classType)?.weaponSprite
            );
    }

    public void RenderInit(WeaponData.WeaponBuff[] specials)
    {
        // With 2 buffs and 4 tiles, tiles 0 and 1 are filled and the rest hidden; buffs beyond the
        // last tile are dropped.
        for (int i = 0; i < _abilityItems.Count; i++)
            if (i < specials.Length)
                _abilityItems[i].SetData(specials[i]);
            else
                _abilityItems[i].Object.IsActive = false;
    }

    /// <summary>Removes the lines below the tiles.</summary>
    public void ClearStats()
    {
        foreach (AbilityItem tile in _abilityItems)
            tile.ClearStats();
    }
}

namespace Game;

/// <summary>A skin of a hero, and what it changes in his loadout.</summary>
public sealed class HeroSkinData
{
    public HeroSkinId id;
    public CharacterHeroSkinData? asset;
    public ItemRarity rarity;
    public bool giveAtStart = true;
    public bool hideIfLocked;
    public string name = "";
    public Sprite? sprite;

    /// <summary>It has a pose of its own, with props, in place of the weapon's.</summary>
    public bool overrideLeaderPose;
    public string specialAnimationName = "";
    public SpecialAnimationProps[] specialAnimationProps = [];
    public WeaponId primaryWeaponId;
    public WeaponSkinId primaryWeaponSkinId;
    public WeaponId secondaryWeaponId;
    public WeaponSkinId secondaryWeaponSkinId;
    public AbilityId abilityId;

    /// <summary>Whose skin it is.</summary>
    public HeroId heroId;

    public bool requiredShards => !giveAtStart;
}

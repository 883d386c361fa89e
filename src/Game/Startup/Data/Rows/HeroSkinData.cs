namespace Game;

/// <summary>A hero skin and its changes to the hero's loadout.</summary>
public sealed class HeroSkinData
{
    public HeroSkinId id;
    public CharacterHeroSkinData? asset;
    public ItemRarity rarity;
    public bool giveAtStart = true;
    public bool hideIfLocked;
    public string name = "";
    public Sprite? sprite;

    /// <summary>The skin has its own pose with props, which replaces the weapon's pose.</summary>
    public bool overrideLeaderPose;
    public string specialAnimationName = "";
    public SpecialAnimationProps[] specialAnimationProps = [];
    public WeaponId primaryWeaponId;
    public WeaponSkinId primaryWeaponSkinId;
    public WeaponId secondaryWeaponId;
    public WeaponSkinId secondaryWeaponSkinId;
    public AbilityId abilityId;

    /// <summary>The hero that the skin belongs to.</summary>
    public HeroId heroId;

    public bool requiredShards => !giveAtStart;
}

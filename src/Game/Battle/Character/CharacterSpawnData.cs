using KNet;

namespace Game;

/// <summary>Everything needed to create a character: hero, weapons and abilities.</summary>
public struct CharacterSpawnData() : IRecord
{
    /// <summary>The highest id of an equipment item that can be sent over the network.</summary>
    public const int MAX_EQUIP_ITEM_ID = 16000;

    [Authored]
    public Weapon primaryWeapon = new() { level = 1 };

    [Authored]
    public Weapon secondaryWeapon = new() { level = 1 };

    [Authored]
    public Hero hero = new() { level = 1 };

    [Authored]
    public Ability firstAbility;

    [Authored]
    public Ability secondAbility;

    /// <summary>
    /// Items that the character carries from the start. This and the following fields aren't sent over the network.
    /// </summary>
    [Authored]
    public PickableItem[] items = [];

    /// <summary>Recorded input that controls the character.</summary>
    [Authored]
    public CharacterInputSequence? inputSequence;

    /// <summary>If set, the character is controlled by live input, which replaces the recording.</summary>
    [Authored]
    public bool overrideInputSequence;

    [Authored]
    public int TutorialHealth;

    public void List(Fields f)
    {
        primaryWeapon.List(f);
        secondaryWeapon.List(f);
        hero.List(f);
        firstAbility.List(f);
        secondAbility.List(f);
    }

    public struct Weapon : IRecord
    {
        [Authored]
        public WeaponId id;

        [Authored]
        public int level;

        [Authored]
        public WeaponSkinId skinId;

        public readonly bool NotNone => id.value != 0;

        public void List(Fields f)
        {
            f.Id(ref id);
            f.Int(ref level, 0, AccountLimitationsConfig.Instance.maximumItemUpgradesCount);
            // Skin ids are sent in the format of weapon geometry ids.
            WeaponGeometryId geometry = new(skinId.value);
            f.Id(ref geometry, nameof(skinId));
            skinId = new(geometry.value);
        }
    }

    public struct Hero : IRecord
    {
        [Authored]
        public HeroId id;

        [Authored]
        public int level;

        [Authored]
        public HeroSkinId skinId;

        /// <summary>The ids of the equipment items; 0 for empty slots.</summary>
        [Authored]
        public int equipItemSlot1,
            equipItemSlot2,
            equipItemSlot3,
            equipItemSlot4;

        /// <summary>The hat. Not sent over the network.</summary>
        [Authored]
        public VanityItemId vanityItemId;

        public readonly bool NotNone => id.value != 0;

        /// <summary>
        /// The catalogue entry of the hero to whom the skin belongs or, if there is none, of the hero with this id.
        /// </summary>
        public readonly HeroData? GetHeroData() =>
            GameDataConfig.Instance.GetHero(GameConfig.Instance.FindHeroBySkin(skinId)?.id ?? id)
            ?? GameDataConfig.Instance.GetHero(id);

        public readonly int GetHeroClass() => GetHeroData()?.heroClass.value ?? 0;

        public void List(Fields f)
        {
            f.Id(ref id);
            f.Int(ref level, 0, AccountLimitationsConfig.Instance.maximumItemUpgradesCount);
            f.Id(ref skinId);
            f.Int(ref equipItemSlot1, 0, MAX_EQUIP_ITEM_ID);
            f.Int(ref equipItemSlot2, 0, MAX_EQUIP_ITEM_ID);
            f.Int(ref equipItemSlot3, 0, MAX_EQUIP_ITEM_ID);
            f.Int(ref equipItemSlot4, 0, MAX_EQUIP_ITEM_ID);
        }
    }

    public struct Ability : IRecord
    {
        [Authored]
        public AbilityId id;

        [Authored]
        public Upgrade[]? upgrades;

        public readonly bool NotNone => id.value != 0;

        public struct Upgrade
        {
            [Authored]
            public int id;

            /// <summary>The level of the upgrade, counted from 1.</summary>
            [Authored]
            public int level;

            public AbilityId parentId;
        }

        public void List(Fields f)
        {
            f.Id(ref id);
            if (!NotNone)
                return;
            int count = upgrades?.Length ?? 0;
            f.Int(ref count, 0, (AbilitiesConfig.Instance.GetAbility(id)?.upgrades.Length ?? 0) + 1);
            if (f.Fills && upgrades?.Length != count)
                upgrades = new Upgrade[count];
            for (int i = 0; i < count; i++)
            {
                f.Int(ref upgrades![i].id, 0, 255);
                f.Int(ref upgrades[i].level, 0, 255);
            }
        }
    }
}

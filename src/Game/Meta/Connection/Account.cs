namespace Game;

/// <summary>The player: what he owns, chose and reached.</summary>
[Pending("the account model")]
public partial class Account
{
    public sealed partial class Preset
    {
        public HeroId heroId;
    }

    public static event Action? OnChanged
    {
        add { }
        remove { }
    }

    public static Account Instance { get; } = new();

    public IReadOnlyList<Preset> Presets => [];
    public bool IsTutorialScenePassed => false;

    /// <summary>Regions that the player chose by hand, if any.</summary>
    public string[]? ManualPriorityRegions => null;

    public bool IsHeroUnlocked(HeroId hero) => false;

    /// <summary>Asking clears the mark.</summary>
    public bool WasHeroSkinJustChanged(HeroId hero) => false;

    public bool HasNewHeroSkins(HeroId hero) => false;

    public bool IsNewHero(HeroId hero) => false;

    public int GetHeroLevel(HeroId hero) => 0;

    public int GetHeroShards(HeroId hero) => 0;

    public HeroSkinId GetSelectedHeroSkin(HeroId hero) => default;

    public bool IsWeaponUnlocked(WeaponId weapon) => false;

    /// <summary>Asking clears the mark.</summary>
    public bool WasWeaponSkinJustChanged(WeaponId weapon) => false;

    public bool HasNewWeaponSkins(WeaponClass weaponClass) => false;

    public bool IsNewWeapon(WeaponId weapon) => false;

    public int GetWeaponLevel(WeaponId weapon) => 0;

    public WeaponSkinId GetSelectedWeaponSkin(WeaponId weapon) => default;

    public HeroData.MissionState GetHeroMissionState(HeroId hero) => default;

    public int GetHeroMissionRestTimeout(HeroId hero) => 0;

    public int GetHeroCurrentMission(HeroId hero) => 0;

    public bool CheckQuestState(
        QuestId quest,
        TutorialConfig.QuestState state,
        bool ignoreSkipTutorialFlag = false
    ) => false;

    public bool CheckQuestPoolRewardNotTaken(QuestPoolId pool, bool ignoreSkipTutorialFlag = false) => false;

    public void UpdateRegionPriorities(
        Dictionary<string, int> priorities,
        bool manual,
        Action<bool>? done = null
    ) { }
}

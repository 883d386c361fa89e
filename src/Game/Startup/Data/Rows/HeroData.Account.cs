/*
 * Carries the player's own state of a hero beside the catalogue data. The AccountData constructor
 * that takes a hero copies the state from Account field by field, so it shows the moment of the
 * call and must be made anew to pick up changes.
 */
namespace Game;

public sealed partial class HeroData
{
    /// <summary>
    /// Returns a copy with other account data, for UI that shows something else than the player's own state.
    /// </summary>
    public HeroData WithAccountData(AccountData owned)
    {
        // The copy is shallow: it has its own accountData, but shares the upgrades array with the
        // catalogue row, so an edit to an entry there shows in both.
        HeroData copy = (HeroData)MemberwiseClone();
        copy.accountData = owned;
        return copy;
    }

    /// <summary>The player's state of a hero.</summary>
    public sealed class AccountData
    {
        public bool isUnlocked;
        public bool wasSkinJustChanged;
        public bool hasNewSkins;
        public bool isNew;
        public int level;
        public int shards;
        public HeroSkinId skinId;
        public MissionState missionState;
        public int missionRestTimeout;
        public int missionId;

        /// <summary>
        /// Leaves the fields at their defaults, such as locked and level 0, for callers that fill
        /// in the state themselves.
        /// </summary>
        public AccountData() { }

        public AccountData(HeroData hero)
        {
            Account account = Account.Instance;
            isUnlocked = account.IsHeroUnlocked(hero.id);
            wasSkinJustChanged = account.WasHeroSkinJustChanged(hero.id);
            hasNewSkins = account.HasNewHeroSkins(hero.id);
            isNew = account.IsNewHero(hero.id);
            level = account.GetHeroLevel(hero.id);
            shards = account.GetHeroShards(hero.id);
            skinId = account.GetSelectedHeroSkin(hero.id);
            missionState = account.GetHeroMissionState(hero.id);
            missionRestTimeout = account.GetHeroMissionRestTimeout(hero.id);
            missionId = account.GetHeroCurrentMission(hero.id).value;
        }
    }
}

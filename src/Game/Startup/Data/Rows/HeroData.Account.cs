namespace Game;

public sealed partial class HeroData
{
    /// <summary>A copy for a card that shows something else than what the player has of it.</summary>
    public HeroData OwnedAs(AccountData owned)
    {
        var copy = (HeroData)MemberwiseClone();
        copy.accountData = owned;
        return copy;
    }

    /// <summary>What the player has of a hero.</summary>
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

        public AccountData() { }

        public AccountData(HeroData hero)
        {
            var account = Account.Instance;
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

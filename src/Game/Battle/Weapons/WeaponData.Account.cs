namespace Game;

public sealed partial class WeaponData
{
    [NonSerialized]
    public AccountData? accountData;

    /// <summary>A copy for a card that shows something else than what the player has of it.</summary>
    public WeaponData WithAccountData(AccountData owned)
    {
        var copy = (WeaponData)MemberwiseClone();
        copy.accountData = owned;
        return copy;
    }

    /// <summary>What the player has of a weapon.</summary>
    public sealed class AccountData
    {
        public bool isUnlocked;

        /// <summary>The weapons that must come first are there. False when there are none.</summary>
        public bool isDependencyUnlocked;
        public bool isAdditionalDependencyUnlocked;
        public bool wasSkinJustChanged;
        public bool hasNewSkins;
        public bool isNew;
        public int level;
        public WeaponSkinId skinId;

        public AccountData() { }

        public AccountData(WeaponData data)
        {
            Account account = Account.Instance;
            GameConfig.Weapon? rules = GameConfig.Instance.GetWeapon(data.id);
            isUnlocked = account.IsWeaponUnlocked(data.id);
            isDependencyUnlocked = IsThere(rules?.unlockDependency);
            isAdditionalDependencyUnlocked = IsThere(rules?.additionalUnlockDependency);
            wasSkinJustChanged = account.WasWeaponSkinJustChanged(data.id);
            hasNewSkins = account.HasNewWeaponSkins(data.classType);
            isNew = account.IsNewWeapon(data.id);
            level = account.GetWeaponLevel(data.id);
            skinId = account.GetSelectedWeaponSkin(data.id);

            bool IsThere(WeaponId? weapon) =>
                weapon is { value: > 0 } needed && account.IsWeaponUnlocked(needed);
        }
    }
}

namespace Game;

public sealed partial class WeaponData
{
    [NonSerialized]
    public AccountData? accountData;

    /// <summary>
    /// A copy for a card that shows other account data than the player's own, such as the next level.
    /// </summary>
    public WeaponData WithAccountData(AccountData owned)
    {
        WeaponData copy = (WeaponData)MemberwiseClone();
        copy.accountData = owned;
        return copy;
    }

    /// <summary>The state of a weapon in the player's account.</summary>
    public sealed class AccountData
    {
        public bool isUnlocked;

        /// <summary>
        /// Whether the player has the weapon that is required for this one. False if none is required.
        /// </summary>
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
            isDependencyUnlocked = IsOwned(rules?.unlockDependency);
            isAdditionalDependencyUnlocked = IsOwned(rules?.additionalUnlockDependency);
            wasSkinJustChanged = account.WasWeaponSkinJustChanged(data.id);
            hasNewSkins = account.HasNewWeaponSkins(data.classType);
            isNew = account.IsNewWeapon(data.id);
            level = account.GetWeaponLevel(data.id);
            skinId = account.GetSelectedWeaponSkin(data.id);

            bool IsOwned(WeaponId? weapon) =>
                weapon is { value: > 0 } needed && account.IsWeaponUnlocked(needed);
        }
    }
}

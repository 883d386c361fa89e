namespace Game;

public sealed partial class WeaponData
{
    [NonSerialized]
    public AccountData? accountData;

    /// <summary>A copy with other account data, for UI that shows something other than what the player owns.</summary>
    public WeaponData OwnedAs(AccountData owned)
    {
        var copy = (WeaponData)MemberwiseClone();
        copy.accountData = owned;
        return copy;
    }

    /// <summary>The player's account state for one weapon.</summary>
    public sealed class AccountData
    {
        public bool isUnlocked;

        /// <summary>Whether the weapons required first are unlocked. False if there are none.</summary>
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
